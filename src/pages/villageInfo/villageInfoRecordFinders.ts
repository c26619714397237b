import { getVillage } from '@/api/village/villageCalls'
import type { RecordFinder, RecordFinders } from '@/app/featurePackage'
import { findExisting, findRowById, readRecordReply } from '@/components/page/recordFinders'
import { useVillageStore } from '@/store/useVillageStore'
import { getLetterReader, getLettersFor, mayAnswer } from './letters/letterBox'

/**
 * Loads the letter, because a link's own text can't be trusted: an official could reply to another letter than the one
 * shown, and a villager could see a reply that no official wrote. All villages are searched: the link names none, and
 * the current village may have changed.
 */
const findLetter = findExisting(async (id) => {
  const reader = (await readRecordReply(getLetterReader())) ?? {}
  const row = await findRowById(id, (page) => getLettersFor(reader, { villageId: '', ...page }))
  return row && { ...row, isLeader: mayAnswer(reader, row) }
})

/**
 * Reloads the village's officials from the server, because a list passed in a link could be forged. The first entry of
 * that list determines the village.
 */
const findCadres: RecordFinder = async (listed) => {
  const [first] = Object.values(listed) as ({ villageId?: string } | null)[]
  const id = first?.villageId ?? useVillageStore().villageInfo.id
  return id ? ((await readRecordReply(getVillage(id)))?.villageMembersDTOList ?? []) : []
}

export default {
  'pages/villageInfo/userCenter/replyMail': { row: findLetter },
  'pages/villageInfo/detailPage/organizationMembers': { item: findCadres },
} satisfies RecordFinders
