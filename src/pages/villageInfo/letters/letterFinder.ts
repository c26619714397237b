import { forUser } from '@/api/client/forUser'
import { getVillage } from '@/api/village/villageCalls'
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

/** Anybody else reads those that he wrote: a link could bring an answer that no cadre ever gave. */
const ownLetter = existing(async (id) => {
  const villageId = useVillageStore().villageInfo.id ?? ''
  const { data } = await forUser(async (userId) => ({
    code: 200,
    data: await rowWithId(id, (page) =>
      getVillageLetters({ userId, villageId, phone: '', ...page }),
    ),
  }))
  return data && { ...data, isLeader: false }
})

const letter: RecordFinder = (named) => (named.isLeader ? letterToAnswer : ownLetter)(named)

/** Whom a villager calls when he needs the village's officials. */
const cadres: RecordFinder = async () => {
  const { id } = useVillageStore().villageInfo
  return id ? ((await found(getVillage(id)))?.villageMembersDTOList ?? []) : []
}

export default {
  'pages/villageInfo/userCenter/replyMail': { row: letter },
  'pages/villageInfo/detailPage/organizationMembers': { item: cadres },
} satisfies RecordFinders
