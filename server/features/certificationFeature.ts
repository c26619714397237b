import { createReviewer } from '../core/createReviewer'
import { onAccountCancelled, people, type Person } from '../core/people'
import { type Feature, readChanges, readParams, requireUser } from '../core/platform'
import { createId, ok, RequestError } from '../core/reply'
import { getDictionary } from '../data/dictionaries'
import { createEntity, createSpotIn, entities } from '../data/entities'
import { type EntityCertification, entityCertifications } from '../data/entityCertifications'
import { getRegionPath } from '../data/regionsSamples'

const villageCollectiveTypeId = '1598240899492495361'
const pendingState = '0'
const approvedState = '1'
const rejectedState = '2'

const getTypeLabel = (xz: string) =>
  xz === villageCollectiveTypeId
    ? '农村集体经济组织'
    : (getDictionary('经营主体类型').find(({ id }) => id === xz)?.label ?? '')

const toCertificationOutput = (certification: EntityCertification) => ({
  ...certification,
  jyztmc: certification.name,
  xzText: getTypeLabel(certification.xz),
  xzqhText: getRegionPath(certification.xzqh)
    .map(({ name }) => name)
    .join(''),
})

/** Returns the user's default entity in the format of the trading pages, even if it isn't certified. */
export function getDefaultEntity(person?: Person) {
  const [defaultEntity] = (person?.entities ?? []) as EntityCertification[]
  return defaultEntity && toCertificationOutput(defaultEntity)
}

/** Compares entities by licence number, or those without a licence by identity card number. */
const createEntityMatcher =
  (documentNumbers: { sfzhm?: string; yyzz?: string }) => (other: EntityCertification) =>
    documentNumbers.yyzz
      ? other.yyzz === documentNumbers.yyzz
      : !other.yyzz && other.sfzhm === documentNumbers.sfzhm

/** Whether the entity already exists. Ignores the user's own rejected certification, which may be submitted again. */
const isExistingEntity = (
  person: Person,
  documentNumbers: Parameters<typeof createEntityMatcher>[0],
) =>
  entityCertifications
    .filter(createEntityMatcher(documentNumbers))
    .some(({ userId, shzt }) => userId !== person.userId || shzt !== rejectedState)

/**
 * Returns the user's certification that a new one replaces: of the same entity if it is still under review, otherwise a
 * rejected one.
 */
const findPreviousCertification = (
  person: Person,
  documentNumbers: Parameters<typeof createEntityMatcher>[0],
) => {
  const userCertifications = entityCertifications.filter(({ userId }) => userId === person.userId)
  return (
    userCertifications.find(
      (other) => other.shzt === pendingState && createEntityMatcher(documentNumbers)(other),
    ) ?? userCertifications.find(({ shzt }) => shzt === rejectedState)
  )
}

function findManagedCertification(person: Person, id = '') {
  const certification = entityCertifications.find((certification) => certification.id === id)
  if (!certification) throw new RequestError('经营主体不存在')
  if (certification.userId !== person.userId && person.role !== 'administrator')
    throw new RequestError('您没有权限查看该经营主体')
  return certification
}

/** Adds a certified entity to the public directory, unless its owner has deleted the account meanwhile. */
function publish(certification: EntityCertification) {
  const { id, name, xz, xzqh, addr, lxr, lxdh, userId, shzt } = certification
  if (shzt !== approvedState || !entityCertifications.includes(certification)) return
  const owner = people.find((person) => person.userId === userId)
  if (owner) owner.realName ||= lxr
  if (entities.some((other) => other.id === id)) return
  entities.unshift({
    ...createEntity(id, name, '其他', createSpotIn(xzqh, id), lxr),
    jyztlx: xz,
    addr,
    contact: lxdh,
  })
}

const toNonEmptyList = (value: unknown) =>
  Array.isArray(value) && value.length ? value : undefined

export const addCertificationRoutes: Feature = (platform) => {
  const review = createReviewer<EntityCertification>({
    pending: { shzt: pendingState },
    approved: { shzt: approvedState },
    rejected: { shzt: rejectedState },
    onReviewed: publish,
  })

  onAccountCancelled((person) => {
    for (const { id } of person.entities)
      for (const rows of [entityCertifications, entities]) {
        const rowIndex = rows.findIndex((row) => row.id === id)
        if (rowIndex >= 0) rows.splice(rowIndex, 1)
      }
  })

  platform.get('/portal/api/admin/mh/tJyglJyzt/isJyztRepeat', (request) => {
    return ok({ isRepeat: isExistingEntity(requireUser(request), readParams(request)) })
  })

  platform.post('/portal/api/mh/tJyglJyzt/JyztAuthenticationUpload02', (request) => {
    const person = requireUser(request)
    const { sshy, tag } = request.body as Record<string, unknown>
    const formParams = readParams(request)
    const getText = (field: string) => formParams[field] ?? ''
    if (!getText('jyztmc') || !getText('xz') || !getText('xzqh') || !toNonEmptyList(sshy))
      throw new RequestError('请填写完整的认证信息')

    const previousCertification = findPreviousCertification(person, formParams)
    if (previousCertification?.shzt !== pendingState && isExistingEntity(person, formParams))
      throw new RequestError('经营主体信息已存在')
    const isForOthers = person.role === 'administrator'
    const certification = Object.assign(previousCertification ?? { id: createId() }, {
      userId: isForOthers ? '' : person.userId,
      name: getText('jyztmc'),
      shzt: pendingState,
      xz: getText('xz'),
      sshy: JSON.stringify(sshy),
      tag: toNonEmptyList(tag) ? JSON.stringify(tag) : '',
      xzqh: getText('xzqh'),
      addr: getText('addr'),
      sfzhm: getText('sfzhm'),
      sfzzm: getText('sfzzm'),
      sfzfm: getText('sfzfm'),
      yyzz: getText('yyzz'),
      fddbr: getText('fddbr'),
      zczb: getText('zczb'),
      createdate: getText('createdate'),
      jyfw: getText('jyfw'),
      yyzzzp: getText('yyzzzp'),
      lxr: getText('lxr'),
      lxdh: person.phone,
      kfyh: getText('kfyh'),
      yhzh: getText('yhzh'),
    })
    if (!previousCertification) entityCertifications.unshift(certification)
    if (!previousCertification && !isForOthers) person.entities.push(certification)
    review(certification)
    return ok()
  })

  platform.put('/portal/api/mh/tJyglJyzt', (request) => {
    const certification = findManagedCertification(requireUser(request), readParams(request).id)
    Object.assign(certification, readChanges(request, ['addr', 'lxdh', 'lxr', 'yhzh', 'kfyh']))
    const page = entities.find(({ id }) => id === certification.id)
    if (page) page.contact = certification.lxdh
    const { tag } = request.body as { tag?: unknown }
    if (tag !== undefined) certification.tag = toNonEmptyList(tag) ? JSON.stringify(tag) : ''
    return ok()
  })

  platform.get('/portal/api/ASystemUser/:userId', (request) => {
    const person = requireUser(request)
    const { phone, nickname, headImg } = person
    const defaultEntity = getDefaultEntity(person)
    return ok({
      cellphone: phone,
      nickname,
      headImg,
      email: '',
      shzt: defaultEntity?.shzt ?? '3',
      jyztDto: defaultEntity ?? null,
    })
  })

  platform.get('/portal/api/app/mh/tJyglJyzt/getAllMyJyzt', (request) =>
    ok(requireUser(request).entities.map(({ id, name }) => ({ id, jyztmc: name }))),
  )

  platform.get<{ Params: { id: string } }>('/portal/api/mh/tJyglJyzt/:id', (request) =>
    ok(toCertificationOutput(findManagedCertification(requireUser(request), request.params.id))),
  )

  platform.get('/base/api/sys/dict/businessSearchTag', (request) => {
    requireUser(request)
    const { search = '' } = readParams(request)
    const labels = getDictionary('经营主体标签').map(({ label }) => label)
    return ok([...labels, ...customTags].filter((tag) => tag.includes(search)))
  })
}

/** Tags that other entities have added, besides those of the dictionary. */
const customTags =
  '富硒大米 稻虾共作 高山云雾茶 林下养鸡 冷链配送 研学基地 非遗技艺 代耕代种'.split(' ')
