import { forUser } from '@/api/client/forUser'
import { checkCadre, getVillageLetters } from '@/api/village/villagePeopleCalls'
import type { RecordFinder, RecordFinders } from '@/app/featurePackage'
import { existing, found, rowWithId } from '@/components/page/recordFinders'
import { useVillageStore } from '@/store/useVillageStore'
import { isSet } from '@/utils/isSet'

/** Only a cadre answers, and only letters to himself: he must see the one that his answer goes to. */
const letterToAnswer = existing(async (id) => {
  const role = await found(forUser((userId) => checkCadre({ userId })))
  const leaderId = role?.leaderId
  if (!leaderId) return undefined
  const whose = { leaderId, villageId: useVillageStore().villageInfo.id ?? '', phone: '' }
  const letter = await rowWithId(id, (page) => getVillageLetters({ ...whose, ...page }))
  return letter && { ...letter, isLeader: !isSet(letter.isAnswer) }
})

const letter: RecordFinder = async (named) => (named.isLeader ? letterToAnswer(named) : named)

export default { 'pages/villageInfo/userCenter/replyMail': { row: letter } } satisfies RecordFinders
