import { addResourceRoutes } from '../core/addResourceRoutes'
import type { Person } from '../core/people'
import { type Platform, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { consumeSmsCode, sendSmsCode } from '../core/smsCodes'
import { villageCadres } from '../data/villageCadres'
import { villageLetters } from '../data/villageLetters'
import { villageResidents } from '../data/villageResidents'
import { canEditVillageRecord, villageById } from '../data/villagesSamples'

type Resident = (typeof villageResidents)[number]
type Letter = (typeof villageLetters)[number]

const cadreOf = (person: Person | undefined) =>
  villageCadres.find(({ userId }) => userId && userId === person?.userId)

/**
 * Validates a resident's form. The SMS code works only once, so it is checked last: a refused form can be sent again.
 */
function prepareResident(
  { smsCode, ...sent }: Partial<Resident> & { smsCode?: string },
  { userId }: Person,
) {
  const { id, villageId, name, phone = '', address, cardPhotoList } = sent
  villageById(villageId)
  if (!name) throw new RequestError('请输入姓名')
  if (!address) throw new RequestError('请选择地址')
  if (cardPhotoList?.length !== 2) throw new RequestError('请上传身份证照片')
  const storedResident = villageResidents.find((row) => row.id === id)
  if (
    !storedResident &&
    villageResidents.some((row) => row.userId === userId && row.villageId === villageId)
  )
    throw new RequestError('您已经入驻本村')
  if (storedResident?.phone !== phone) consumeSmsCode(phone, smsCode)
  return sent
}

/** Serves a village's cadres and residents, and the letters between them. */
export function villagePeople(platform: Platform) {
  const portal = '/portal/api/portals'

  addResourceRoutes<(typeof villageCadres)[number]>(platform, {
    rows: villageCadres,
    canEdit: canEditVillageRecord,
    convertInput: (sent) => ({ cadreType: '', ...sent, userId: '' }),
    list: [
      {
        path: `${portal}/villageMembers/membersByVillageId`,
        exactFilters: ['villageId', 'cadreType'],
        replyFormat: 'bare',
      },
      {
        path: '/portal/api/villageMembers/getMembersByVillageId/:villageId',
        exactFilters: ['villageId'],
        replyFormat: 'bare',
      },
    ],
    add: '/portal/api/villageMembers/app',
  })
  platform.get(`${portal}/villageMembers/isVillageMember`, (request) => {
    const cadre = cadreOf(requireUser(request))
    return ok({ isVillageMember: !!cadre, leaderId: cadre?.id ?? '' })
  })

  addResourceRoutes<Letter>(platform, {
    rows: villageLetters,
    owner: { user: 'userId' },
    // The request contains the cadre's id, but not the village.
    convertInput: ({ name = '', phone = '', leaderId = '', leftMessage = '' }) => {
      const cadre = villageCadres.find(({ id }) => id === leaderId)
      if (!cadre) throw new RequestError('该村干部不存在，请重新选择')
      if (!leftMessage) throw new RequestError('请填写内容')
      const { villageId, name: leader } = cadre
      return { name, phone, leaderId, leader, leftMessage, villageId }
    },
    serverFields: () => ({ isAnswer: 0, answerMessage: '' }),
    list: {
      path: `${portal}/villageMessage/getMessageList`,
      visibleTo: 'members',
      isListed: (letter, asker, { leaderId }) =>
        leaderId ? letter.leaderId === cadreOf(asker)?.id : letter.userId === asker?.userId,
      exactFilters: ['villageId', 'isAnswer'],
      textFilters: ['phone'],
      replyFormat: 'records',
    },
    add: `${portal}/villageMessage`,
  })
  platform.post(`${portal}/villageMessage/answerMessage`, (request) => {
    const cadre = cadreOf(requireUser(request))
    const { id, answerMessage } = readParams(request)
    const letter = villageLetters.find((row) => row.id === id)
    if (!letter || letter.leaderId !== cadre?.id) throw new RequestError('只有收信的村干部可以回复')
    if (!answerMessage) throw new RequestError('请输入回复内容')
    Object.assign(letter, { answerMessage, isAnswer: 1 })
    return ok()
  })

  const residentResource = addResourceRoutes<Resident>(platform, {
    rows: villageResidents,
    owner: { user: 'userId' },
    canEdit: canEditVillageRecord,
    convertInput: prepareResident,
    add: '/portal/api/villageResident',
    update: '/portal/api/villageResident',
  })
  // Only the resident and the village's cadres may read the identity card.
  platform.get('/portal/api/villageResident/:id', (request) =>
    ok(residentResource.requireEditable(request)),
  )
  platform.get('/base/api/register/sendMsgResident', (request) => {
    requireUser(request)
    sendSmsCode(readParams(request).phone ?? '')
    return ok(null, '验证码已发送')
  })
}
