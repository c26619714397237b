import { addResourceRoutes } from '../core/addResourceRoutes'
import type { Person } from '../core/people'
import { type Platform, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { consumeSmsCode, sendSmsCode } from '../core/smsCodes'
import { getDictionary } from '../data/dictionaries'
import { villageCadres } from '../data/villageCadres'
import { villageLetters } from '../data/villageLetters'
import { villageResidents } from '../data/villageResidents'
import { canEditVillageRecord, villageById } from '../data/villagesSamples'

const firstCadreType = getDictionary('村干部分类')[0]!.dictCode

type Resident = (typeof villageResidents)[number]
type Letter = (typeof villageLetters)[number]

const cadreOf = (person: Person | undefined) =>
  villageCadres.find(({ userId }) => userId && userId === person?.userId)

/**
 * Validates a resident's form. Checks the SMS code of a new phone number last: it works only once, and the user needs it
 * again if the form is rejected.
 */
function validateResident(
  { smsCode, ...input }: Partial<Resident> & { smsCode?: string },
  { userId }: Person,
) {
  const { id, villageId, name, phone = '', address, cardPhotoList } = input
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
  return input
}

/** Serves a village's cadres and residents, and users' letters to the cadres. */
export function addVillagePeopleRoutes(platform: Platform) {
  const portalPath = '/portal/api/portals'

  addResourceRoutes<(typeof villageCadres)[number]>(platform, {
    rows: villageCadres,
    canEdit: canEditVillageRecord,
    // The app sends no category, but lists cadres by category.
    convertInput: (input) => ({ cadreType: firstCadreType, ...input, userId: '' }),
    list: [
      {
        path: `${portalPath}/villageMembers/membersByVillageId`,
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
  platform.get(`${portalPath}/villageMembers/isVillageMember`, (request) => {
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
      path: `${portalPath}/villageMessage/getMessageList`,
      visibleTo: 'members',
      isListed: (letter, person, { leaderId }) =>
        leaderId ? letter.leaderId === cadreOf(person)?.id : letter.userId === person?.userId,
      exactFilters: ['villageId', 'isAnswer'],
      textFilters: ['phone'],
      replyFormat: 'records',
    },
    add: `${portalPath}/villageMessage`,
  })
  platform.post(`${portalPath}/villageMessage/answerMessage`, (request) => {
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
    convertInput: validateResident,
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
