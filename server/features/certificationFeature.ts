import { createReviewer } from '../core/createReviewer'
import { onAccountCancelled, people, type Person } from '../core/people'
import { type Feature, readParams, requireUser } from '../core/platform'
import { newId, ok, RequestError } from '../core/reply'
import { dictionary } from '../data/dictionaries'
import { createEntity, entities } from '../data/entities'
import { regionPath } from '../data/regionsSamples'
import { type Registration, registrations } from '../data/registrations'
import { spots } from '../data/spots'

const villageCollective = '1598240899492495361'
const waitingState = '0'
const passedState = '1'
const refusedState = '2'

const getTypeLabel = (xz: string) =>
  xz === villageCollective
    ? '农村集体经济组织'
    : (dictionary('经营主体类型').find(({ id }) => id === xz)?.label ?? '')

const showRegistration = (registration: Registration) => ({
  ...registration,
  jyztmc: registration.name,
  xzText: getTypeLabel(registration.xz),
  xzqhText: regionPath(registration.xzqh)
    .map(({ name }) => name)
    .join(''),
})

/** Returns the user's current entity in the format of the trading pages. */
export function certifiedEntity(person?: Person) {
  const [currentEntity] = (person?.entities ?? []) as Registration[]
  return currentEntity && showRegistration(currentEntity)
}

/** Compares enterprises by licence number, and persons by identity card number. */
const isSameEntity = (numbers: { sfzhm?: string; yyzz?: string }) => (other: Registration) =>
  numbers.yyzz ? other.yyzz === numbers.yyzz : !other.yyzz && other.sfzhm === numbers.sfzhm

/** Whether the entity already exists. Ignores the user's own refused one, which may be resubmitted. */
const isAlreadyRegistered = (person: Person, numbers: Parameters<typeof isSameEntity>[0]) =>
  registrations
    .filter(isSameEntity(numbers))
    .some(({ userId, shzt }) => userId !== person.userId || shzt !== refusedState)

/**
 * Returns the user's registration that a new one replaces: the same entity if still under review, else a refused one.
 */
const findPreviousRegistration = (person: Person, numbers: Parameters<typeof isSameEntity>[0]) => {
  const userRegistrations = registrations.filter(({ userId }) => userId === person.userId)
  return (
    userRegistrations.find(
      (other) => other.shzt === waitingState && isSameEntity(numbers)(other),
    ) ?? userRegistrations.find(({ shzt }) => shzt === refusedState)
  )
}

function findOwnRegistration(person: Person, id = '') {
  const found = registrations.find((registration) => registration.id === id)
  if (!found) throw new RequestError('经营主体不存在')
  if (found.userId !== person.userId && person.role !== 'administrator')
    throw new RequestError('您没有权限查看该经营主体')
  return found
}

/** Adds a certified entity to the public directory, unless its owner has deleted the account meanwhile. */
function publish(registration: Registration) {
  const { id, name, xz, xzqh, addr, lxr, userId, shzt } = registration
  if (shzt !== passedState || !registrations.includes(registration)) return
  const owner = people.find((person) => person.userId === userId)
  if (owner) owner.realName ||= lxr
  if (entities.some((other) => other.id === id)) return
  const spot = spots.find(({ regionCode }) => regionCode.startsWith(xzqh.replace(/0+$/, '')))
  entities.unshift({
    ...createEntity(id, name, '其他', spot ?? spots[0]!, lxr),
    jyztlx: xz,
    addr,
  })
}

const nonEmptyList = (value: unknown) => (Array.isArray(value) && value.length ? value : undefined)

export const certification: Feature = (platform) => {
  const review = createReviewer<Registration>({
    waiting: { shzt: waitingState },
    passed: { shzt: passedState },
    refused: { shzt: refusedState },
    onReviewed: publish,
  })

  onAccountCancelled((person) => {
    for (const { id } of person.entities)
      for (const rows of [registrations, entities]) {
        const rowIndex = rows.findIndex((row) => row.id === id)
        if (rowIndex >= 0) rows.splice(rowIndex, 1)
      }
  })

  platform.get('/portal/api/admin/mh/tJyglJyzt/isJyztRepeat', (request) => {
    return ok({ isRepeat: isAlreadyRegistered(requireUser(request), readParams(request)) })
  })

  platform.post('/portal/api/mh/tJyglJyzt/JyztAuthenticationUpload02', (request) => {
    const person = requireUser(request)
    const { sshy, tag } = request.body as Record<string, unknown>
    const formParams = readParams(request)
    const text = (field: string) => formParams[field] ?? ''
    if (!text('jyztmc') || !text('xz') || !text('xzqh') || !nonEmptyList(sshy))
      throw new RequestError('请填写完整的认证信息')

    const previousRegistration = findPreviousRegistration(person, formParams)
    if (previousRegistration?.shzt !== waitingState && isAlreadyRegistered(person, formParams))
      throw new RequestError('经营主体信息已存在')
    const isForOthers = person.role === 'administrator'
    const registration = Object.assign(previousRegistration ?? { id: newId() }, {
      userId: isForOthers ? '' : person.userId,
      name: text('jyztmc'),
      shzt: waitingState,
      xz: text('xz'),
      sshy: JSON.stringify(sshy),
      tag: nonEmptyList(tag) ? JSON.stringify(tag) : '',
      xzqh: text('xzqh'),
      addr: text('addr'),
      sfzhm: text('sfzhm'),
      sfzzm: text('sfzzm'),
      sfzfm: text('sfzfm'),
      yyzz: text('yyzz'),
      fddbr: text('fddbr'),
      zczb: text('zczb'),
      createdate: text('createdate'),
      jyfw: text('jyfw'),
      yyzzzp: text('yyzzzp'),
      lxr: text('lxr'),
      lxdh: person.phone,
      kfyh: text('kfyh'),
      yhzh: text('yhzh'),
    })
    if (!previousRegistration) registrations.unshift(registration)
    if (!previousRegistration && !isForOthers) person.entities.push(registration)
    review(registration)
    return ok()
  })

  platform.put('/portal/api/mh/tJyglJyzt', (request) => {
    const requestParams = readParams(request)
    const registration = findOwnRegistration(requireUser(request), requestParams.id)
    for (const field of ['addr', 'lxdh', 'lxr', 'yhzh', 'kfyh'] as const)
      registration[field] = requestParams[field] ?? registration[field]
    const { tag } = request.body as { tag?: unknown }
    if (tag !== undefined) registration.tag = nonEmptyList(tag) ? JSON.stringify(tag) : ''
    return ok()
  })

  platform.get('/portal/api/ASystemUser/:userId', (request) => {
    const person = requireUser(request)
    const { phone, nickname, headImg } = person
    const certifiedRecord = certifiedEntity(person)
    return ok({
      cellphone: phone,
      nickname,
      headImg,
      email: '',
      shzt: certifiedRecord?.shzt ?? '3',
      jyztDto: certifiedRecord ?? null,
    })
  })

  platform.get('/portal/api/app/mh/tJyglJyzt/getAllMyJyzt', (request) =>
    ok(requireUser(request).entities.map(({ id, name }) => ({ id, jyztmc: name }))),
  )

  platform.get<{ Params: { id: string } }>('/portal/api/mh/tJyglJyzt/:id', (request) =>
    ok(showRegistration(findOwnRegistration(requireUser(request), request.params.id))),
  )

  platform.get('/base/api/sys/dict/businessSearchTag', (request) => {
    requireUser(request)
    const { search = '' } = readParams(request)
    const labels = dictionary('经营主体标签').map(({ label }) => label)
    return ok([...labels, ...moreTags].filter((tag) => tag.includes(search)))
  })
}

/** Custom tags of other entities. */
const moreTags = '富硒大米 稻虾共作 高山云雾茶 林下养鸡 冷链配送 研学基地 非遗技艺 代耕代种'.split(
  ' ',
)
