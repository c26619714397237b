import { getVillage } from '@/api/village/villageCalls'
import type { RecordFinder, RecordFinders } from '@/app/featurePackage'
import { findExisting, findRowById, readRecordReply } from '@/components/page/recordFinders'
import { useVillageStore } from '@/store/useVillageStore'
import { getLetterReader, getLettersFor, mayAnswer } from './letters/letterBox'

/**
 * Loads the letter by its id, because the text in a link could be forged: an official could reply to another letter
 * than the one shown, and a villager could see a reply that no official wrote. Searches the letters of all villages,
 * because the link doesn't contain the village, and the current village may have changed.
 */
const findLetter = findExisting(async (id) => {
  const reader = (await readRecordReply(getLetterReader())) ?? {}
  const row = await findRowById(id, (page) => getLettersFor(reader, { villageId: '', ...page }))
  return row && { ...row, isLeader: mayAnswer(reader, row) }
})

/**
 * Loads the village's officials from the server, because the list in a link could be forged. The village is that of the
 * first official in the link, or else the current village.
 */
const findCadres: RecordFinder = async (linkedCadres) => {
  const [firstCadre] = Object.values(linkedCadres) as ({ villageId?: string } | null)[]
  const id = firstCadre?.villageId ?? useVillageStore().villageInfo.id
  return id ? ((await readRecordReply(getVillage(id)))?.villageMembersDTOList ?? []) : []
}

export default {
  'pages/villageInfo/userCenter/replyMail': { row: findLetter },
  'pages/villageInfo/detailPage/organizationMembers': { item: findCadres },
} satisfies RecordFinders
