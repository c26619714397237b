import { addResourceRoutes } from '../core/addResourceRoutes'
import { cancelAccount, people, type Person } from '../core/people'
import { type Feature, readChanges, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { checkSmsCode, sendSmsCode } from '../core/smsCodes'
import { getFileUrl, isPicture, receiveFile } from '../core/storedFiles'

interface Feedback {
  id: string
  userId: string
  createTime: string
  phone: string
  photo: string[]
  problemType: string
  suggestion: string
}

const labelFields = [
  'userLabel',
  'translatedLabel',
  'classifyFirstLevelLabel',
  'classifySecondLevelLabel',
  'firstLevelCode',
  'secondLevelCode',
]

/** Returns the entity with this id; without an id, the person's default one. Administrators may request any entity. */
function entityOf({ entities, role }: Person, id?: string) {
  if (!id) return entities[0]
  const visibleEntities =
    role === 'administrator' ? people.flatMap((person) => person.entities) : entities
  return visibleEntities.find((entity) => entity.id === id)
}

export const addAccountRoutes: Feature = (platform) => {
  platform.get('/brenu/api/tUserOwn/getNicknameAndPhoneAndImg', (request) => {
    const person = requireUser(request)
    const entity = entityOf(person, readParams(request).businessId)
    return ok({
      headImg: person.headImg,
      nickname: person.nickname,
      cellphone: person.phone,
      ophone: person.phone,
      businessId: entity?.id ?? '',
      businessName: entity?.name ?? '',
      shzt: entity?.shzt ?? '',
    })
  })

  platform.get('/base/api/sys/user/:id', (request) => {
    const { userId: id, realName, phone: cellphone, address: location } = requireUser(request)
    return ok({ id, realName, cellphone, location })
  })

  platform.put('/brenu/api/tUserOwn/updateNickname', (request) => {
    const person = requireUser(request)
    const { nickname = '' } = readParams(request)
    if (!nickname) throw new RequestError('昵称不能为空')
    person.nickname = nickname
    return ok()
  })

  platform.post('/brenu/api/tUserOwn/updateHeadImg', async (request) => {
    const person = requireUser(request)
    const { name } = await receiveFile(request)
    if (!isPicture(name)) throw new RequestError('请选择图片', 206)
    person.headImg = getFileUrl(name)
    return ok(person.headImg)
  })

  platform.get('/base/api/sys/user/labelInfo', (request) => ok(requireUser(request).labels))

  platform.put('/base/api/sys/user/editUserLabel', (request) => {
    Object.assign(requireUser(request).labels, readChanges(request, labelFields))
    return ok()
  })

  platform.get('/base/api/cancelSendMsg', (request) => {
    sendSmsCode(requireUser(request).phone)
    return ok(null, '验证码已发送')
  })

  platform.get('/base/api/cancelVarifyMsg', (request) => {
    checkSmsCode(requireUser(request).phone, readParams(request).smsCode)
    return ok()
  })

  platform.get('/base/api/cancelAccount', (request) => {
    cancelAccount(requireUser(request))
    return ok(null, '注销成功')
  })

  addResourceRoutes<Feedback>(platform, {
    rows: [],
    owner: { user: 'userId' },
    createdAtField: 'createTime',
    add: '/brenu/api/brenuFeedback',
  })
}
