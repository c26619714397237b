import { getVillage } from '@/api/village/villageCalls'
import type { RecordFinder, RecordFinders } from '@/app/featurePackage'
import { existing, found, rowWithId } from '@/components/page/recordFinders'
import { useVillageStore } from '@/store/useVillageStore'
import { getLetterReader, getLettersFor, mayAnswer } from './letters/letterBox'

/**
 * Who answers a letter must see the one that his answer goes to; others could be shown what no cadre ever wrote. It is
 * looked for in all villages: the link names none, and he may have looked at another one since.
 */
const letter = existing(async (id) => {
  const reader = (await found(getLetterReader())) ?? {}
  const row = await rowWithId(id, (page) => getLettersFor(reader, { villageId: '', ...page }))
  return row && { ...row, isLeader: mayAnswer(reader, row) }
})

/** Whom a villager calls when he needs his officials: those of the village that the first one listed belongs to. */
const cadres: RecordFinder = async (listed) => {
  const [first] = Object.values(listed) as ({ villageId?: string } | null)[]
  const id = first?.villageId ?? useVillageStore().villageInfo.id
  return id ? ((await found(getVillage(id)))?.villageMembersDTOList ?? []) : []
}

export default {
  'pages/villageInfo/userCenter/replyMail': { row: letter },
  'pages/villageInfo/detailPage/organizationMembers': { item: cadres },
} satisfies RecordFinders
