import { getVillage } from '@/api/village/villageCalls'
import type { RecordFinder, RecordFinders } from '@/app/featurePackage'
import { existing, found, rowWithId } from '@/components/page/recordFinders'
import { useVillageStore } from '@/store/useVillageStore'
import { getLetterReader, getLettersFor, mayAnswer } from './letters/letterBox'

/**
 * Loads the letter, because a link's own text can't be trusted: an official could reply to another letter than the one
 * shown, and a villager could see a reply that no official wrote. All villages are searched: the link names none, and
 * the current village may have changed.
 */
const letter = existing(async (id) => {
  const reader = (await found(getLetterReader())) ?? {}
  const row = await rowWithId(id, (page) => getLettersFor(reader, { villageId: '', ...page }))
  return row && { ...row, isLeader: mayAnswer(reader, row) }
})

/**
 * Loads the officials whom villagers call, because the link's own list can't be trusted. They are those of the village
 * that the first one in the list belongs to.
 */
const cadres: RecordFinder = async (listed) => {
  const [first] = Object.values(listed) as ({ villageId?: string } | null)[]
  const id = first?.villageId ?? useVillageStore().villageInfo.id
  return id ? ((await found(getVillage(id)))?.villageMembersDTOList ?? []) : []
}

export default {
  'pages/villageInfo/userCenter/replyMail': { row: letter },
  'pages/villageInfo/detailPage/organizationMembers': { item: cadres },
} satisfies RecordFinders
