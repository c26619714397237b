import { onCancelled, people, type Person } from '../core/people'
import { type Feature, loggedIn, textsOf } from '../core/platform'
import { newId, ok, Refusal } from '../core/reply'
import { reviewer } from '../core/reviewer'
import { dictionary } from '../data/dictionaries'
import { entities, entity } from '../data/entities'
import { regionPath } from '../data/regionsSamples'
import { type Registration, registrations } from '../data/registrations'
import { spots } from '../data/spots'

const villageCollective = '1598240899492495361'
const waiting = '0'
const passed = '1'
const refused = '2'

const natureOf = (xz: string) =>
  xz === villageCollective
    ? '农村集体经济组织'
    : (dictionary('经营主体类型').find(({ id }) => id === xz)?.label ?? '')

const shown = (registration: Registration) => ({
  ...registration,
  jyztmc: registration.name,
  xzText: natureOf(registration.xz),
  xzqhText: regionPath(registration.xzqh)
    .map(({ name }) => name)
    .join(''),
})

/** Returns the user's current entity in the format of the trading pages. */
export function certifiedEntity(person?: Person) {
  const [current] = (person?.entities ?? []) as Registration[]
  return current && shown(current)
}

/** Compares enterprises by licence number, and persons by identity card number. */
const isSame = (numbers: { sfzhm?: string; yyzz?: string }) => (other: Registration) =>
  numbers.yyzz ? other.yyzz === numbers.yyzz : !other.yyzz && other.sfzhm === numbers.sfzhm

/** Whether the entity already exists. The user's own refused one doesn't count: it may be sent again. */
const isTaken = (person: Person, numbers: Parameters<typeof isSame>[0]) =>
  registrations
    .filter(isSame(numbers))
    .some(({ userId, shzt }) => userId !== person.userId || shzt !== refused)

/**
 * Returns the user's registration that a new one replaces: the same entity if still under review, else a refused one.
 */
const triedBefore = (person: Person, numbers: Parameters<typeof isSame>[0]) => {
  const own = registrations.filter(({ userId }) => userId === person.userId)
  return (
    own.find((other) => other.shzt === waiting && isSame(numbers)(other)) ??
    own.find(({ shzt }) => shzt === refused)
  )
}

function own(person: Person, id = '') {
  const found = registrations.find((registration) => registration.id === id)
  if (!found) throw new Refusal('经营主体不存在')
  if (found.userId !== person.userId && person.role !== 'administrator')
    throw new Refusal('您没有权限查看该经营主体')
  return found
}

/** Adds a certified entity to the public directory, unless its owner has deleted the account meanwhile. */
function publish(registration: Registration) {
  const { id, name, xz, xzqh, addr, lxr, userId, shzt } = registration
  if (shzt !== passed || !registrations.includes(registration)) return
  const owner = people.find((person) => person.userId === userId)
  if (owner) owner.realName ||= lxr
  if (entities.some((other) => other.id === id)) return
  const spot = spots.find(({ regionCode }) => regionCode.startsWith(xzqh.replace(/0+$/, '')))
  entities.unshift({
    ...entity(id, name, '其他', spot ?? spots[0]!, lxr),
    jyztlx: xz,
    addr,
  })
}

const listOf = (value: unknown) => (Array.isArray(value) && value.length ? value : undefined)

export const certification: Feature = (platform) => {
  const review = reviewer<Registration>({
    waiting: { shzt: waiting },
    passed: { shzt: passed },
    refused: { shzt: refused },
    then: publish,
  })

  onCancelled((person) => {
    for (const { id } of person.entities)
      for (const rows of [registrations, entities]) {
        const place = rows.findIndex((row) => row.id === id)
        if (place >= 0) rows.splice(place, 1)
      }
  })

  platform.get('/portal/api/admin/mh/tJyglJyzt/isJyztRepeat', (request) => {
    return ok({ isRepeat: isTaken(loggedIn(request), textsOf(request)) })
  })

  platform.post('/portal/api/mh/tJyglJyzt/JyztAuthenticationUpload02', (request) => {
    const person = loggedIn(request)
    const { sshy, tag } = request.body as Record<string, unknown>
    const sent = textsOf(request)
    const text = (field: string) => sent[field] ?? ''
    if (!text('jyztmc') || !text('xz') || !text('xzqh') || !listOf(sshy))
      throw new Refusal('请填写完整的认证信息')

    const tried = triedBefore(person, sent)
    if (tried?.shzt !== waiting && isTaken(person, sent)) throw new Refusal('经营主体信息已存在')
    const isForOthers = person.role === 'administrator'
    const registration = Object.assign(tried ?? { id: newId() }, {
      userId: isForOthers ? '' : person.userId,
      name: text('jyztmc'),
      shzt: waiting,
      xz: text('xz'),
      sshy: JSON.stringify(sshy),
      tag: listOf(tag) ? JSON.stringify(tag) : '',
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
    if (!tried) registrations.unshift(registration)
    if (!tried && !isForOthers) person.entities.push(registration)
    review(registration)
    return ok()
  })

  platform.put('/portal/api/mh/tJyglJyzt', (request) => {
    const sent = textsOf(request)
    const registration = own(loggedIn(request), sent.id)
    for (const field of ['addr', 'lxdh', 'lxr', 'yhzh', 'kfyh'] as const)
      registration[field] = sent[field] ?? registration[field]
    const { tag } = request.body as { tag?: unknown }
    if (tag !== undefined) registration.tag = listOf(tag) ? JSON.stringify(tag) : ''
    return ok()
  })

  platform.get('/portal/api/ASystemUser/:userId', (request) => {
    const person = loggedIn(request)
    const { phone, nickname, headImg } = person
    const current = certifiedEntity(person)
    return ok({
      cellphone: phone,
      nickname,
      headImg,
      email: '',
      shzt: current?.shzt ?? '3',
      jyztDto: current ?? null,
    })
  })

  platform.get('/portal/api/app/mh/tJyglJyzt/getAllMyJyzt', (request) =>
    ok(loggedIn(request).entities.map(({ id, name }) => ({ id, jyztmc: name }))),
  )

  platform.get<{ Params: { id: string } }>('/portal/api/mh/tJyglJyzt/:id', (request) =>
    ok(shown(own(loggedIn(request), request.params.id))),
  )

  platform.get('/base/api/sys/dict/businessSearchTag', (request) => {
    loggedIn(request)
    const { search = '' } = textsOf(request)
    const labels = dictionary('经营主体标签').map(({ label }) => label)
    return ok([...labels, ...moreTags].filter((tag) => tag.includes(search)))
  })
}

/** Custom tags of other entities. */
const moreTags = '富硒大米 稻虾共作 高山云雾茶 林下养鸡 冷链配送 研学基地 非遗技艺 代耕代种'.split(
  ' ',
)
