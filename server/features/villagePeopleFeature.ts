import type { Person } from '../core/people'
import { loggedIn, type Platform, textsOf } from '../core/platform'
import { ok, Refusal } from '../core/reply'
import { resource } from '../core/resource'
import { sendSmsCode, spendSmsCode } from '../core/smsCodes'
import { villageCadres } from '../data/villageCadres'
import { villageLetters } from '../data/villageLetters'
import { villageResidents } from '../data/villageResidents'
import { isCadreFor, villageById } from '../data/villagesSamples'

type Resident = (typeof villageResidents)[number]
type Letter = (typeof villageLetters)[number]

const cadreOf = (person: Person | undefined) =>
  villageCadres.find(({ userId }) => userId && userId === person?.userId)

/**
 * Validates a resident's form. The SMS code works only once, so it is checked last: a refused form can be sent again.
 */
function residentFrom(
  { smsCode, ...sent }: Partial<Resident> & { smsCode?: string },
  { userId }: Person,
) {
  const { id, villageId, name, phone = '', address, cardPhotoList } = sent
  villageById(villageId)
  if (!name) throw new Refusal('请输入姓名')
  if (!address) throw new Refusal('请选择地址')
  if (cardPhotoList?.length !== 2) throw new Refusal('请上传身份证照片')
  const stored = villageResidents.find((row) => row.id === id)
  if (
    !stored &&
    villageResidents.some((row) => row.userId === userId && row.villageId === villageId)
  )
    throw new Refusal('您已经入驻本村')
  if (stored?.phone !== phone) spendSmsCode(phone, smsCode)
  return sent
}

/** Serves a village's cadres and residents, and the letters between them. */
export function villagePeople(platform: Platform) {
  const portal = '/portal/api/portals'

  resource<(typeof villageCadres)[number]>(platform, {
    rows: villageCadres,
    editor: isCadreFor,
    take: (sent) => ({ cadreType: '', ...sent, userId: '' }),
    list: [
      {
        path: `${portal}/villageMembers/membersByVillageId`,
        equals: ['villageId', 'cadreType'],
        reply: 'bare',
      },
      {
        path: '/portal/api/villageMembers/getMembersByVillageId/:villageId',
        equals: ['villageId'],
        reply: 'bare',
      },
    ],
    add: '/portal/api/villageMembers/app',
  })
  platform.get(`${portal}/villageMembers/isVillageMember`, (request) => {
    const cadre = cadreOf(loggedIn(request))
    return ok({ isVillageMember: !!cadre, leaderId: cadre?.id ?? '' })
  })

  resource<Letter>(platform, {
    rows: villageLetters,
    owner: { user: 'userId' },
    // The request contains the cadre's id, but not the village.
    take: ({ name = '', phone = '', leaderId = '', leftMessage = '' }) => {
      const cadre = villageCadres.find(({ id }) => id === leaderId)
      if (!cadre) throw new Refusal('该村干部不存在，请重新选择')
      if (!leftMessage) throw new Refusal('请填写内容')
      const { villageId, name: leader } = cadre
      return { name, phone, leaderId, leader, leftMessage, villageId }
    },
    given: () => ({ isAnswer: 0, answerMessage: '' }),
    list: {
      path: `${portal}/villageMessage/getMessageList`,
      seenBy: 'members',
      only: (letter, asker, { leaderId }) =>
        leaderId ? letter.leaderId === cadreOf(asker)?.id : letter.userId === asker?.userId,
      equals: ['villageId', 'isAnswer'],
      contains: ['phone'],
      reply: 'records',
    },
    add: `${portal}/villageMessage`,
  })
  platform.post(`${portal}/villageMessage/answerMessage`, (request) => {
    const cadre = cadreOf(loggedIn(request))
    const { id, answerMessage } = textsOf(request)
    const letter = villageLetters.find((row) => row.id === id)
    if (!letter || letter.leaderId !== cadre?.id) throw new Refusal('只有收信的村干部可以回复')
    if (!answerMessage) throw new Refusal('请输入回复内容')
    Object.assign(letter, { answerMessage, isAnswer: 1 })
    return ok()
  })

  const residents = resource<Resident>(platform, {
    rows: villageResidents,
    owner: { user: 'userId' },
    editor: isCadreFor,
    take: residentFrom,
    add: '/portal/api/villageResident',
    update: '/portal/api/villageResident',
  })
  // Only the resident and the village's cadres may read the identity card.
  platform.get('/portal/api/villageResident/:id', (request) => ok(residents.own(request)))
  platform.get('/base/api/register/sendMsgResident', (request) => {
    loggedIn(request)
    sendSmsCode(textsOf(request).phone ?? '')
    return ok(null, '验证码已发送')
  })
}
