import type { FastifyRequest } from 'fastify'
import { answerList } from '../core/listing'
import { stamp } from '../core/now'
import { people, type Person } from '../core/people'
import { loggedIn, type Platform, textsOf } from '../core/platform'
import { newId, ok, Refusal } from '../core/reply'
import { asTexts, resource } from '../core/resource'
import { clanMembers } from '../data/clanMembers'
import { collaborations, type Pedigree, pedigrees, villagers } from '../data/pedigrees'
import { marks } from '../data/recordMarks'
import { isWithinRegion, regionPath } from '../data/regionsSamples'

export function pedigreeById(id = '') {
  const found = pedigrees.find((row) => row.id === id)
  if (!found) throw new Refusal('族谱不存在或已被删除')
  return found
}

export function permissionOf(person: Person | undefined, { id, userId }: Pedigree) {
  if (!person) return 'view'
  if (person.userId === userId) return 'have'
  const helps = collaborations.some((one) => one.familyId === id && one.userId === person.userId)
  return helps ? 'edit' : 'view'
}

/** Throws if a needed text is missing or too long, or if any text fails the simulated content review. */
export function checkTexts(sent: object, needed: Record<string, string>) {
  const texts = sent as Record<string, unknown>
  for (const [field, name] of Object.entries(needed)) {
    const text = texts[field]
    if (typeof text !== 'string' || !text || text.length > 10)
      throw new Refusal(`${name}应为1至10个字`, 206)
  }
  if (Object.values(texts).some((text) => typeof text === 'string' && text.includes('请驳回')))
    throw new Refusal('内容未通过审查', 206)
}

function written(sent: Partial<Pedigree>): Partial<Pedigree> {
  checkTexts(sent, { surname: '姓氏', name: '族谱名' })
  const { surname, name, addressCode = '', hallName, introduction } = sent
  const { pictures, contacts, contactsPhone } = sent
  return asTexts({
    surname,
    name,
    addressCode,
    hallName,
    introduction,
    pictures,
    contacts,
    contactsPhone,
    updateTime: stamp(),
  })
}

function shown(row: Pedigree, person?: Person) {
  const path = regionPath(row.addressCode)
  const [province, city, county] = path
  return {
    ...row,
    addressCodeVo: path.at(-1)?.fullname ?? '',
    addressCodeVoObj: {
      province: province?.name,
      provinceCode: province?.code,
      city: city?.name,
      cityCode: city?.code,
      country: county?.name,
      countryCode: county?.code,
    },
    familyCount: clanMembers.filter(({ familyId }) => familyId === row.id).length,
    permission: permissionOf(person, row),
  }
}

function dropFrom<Row>(rows: Row[], gone: (row: Row) => boolean) {
  for (const row of rows.filter(gone)) rows.splice(rows.indexOf(row), 1)
}

const latestFirst = (a: Pedigree, b: Pedigree) => b.updateTime.localeCompare(a.updateTime)

/** Serves pedigrees, also those that the user collects or may edit. */
export function familyPedigrees(platform: Platform) {
  const families = '/brenu/api/ftFamily'
  const collected = marks('pedigree', pedigrees)
  for (const row of pedigrees.slice(4, 18)) collected.set(people[2]!.userId, row, true)

  resource<Pedigree>(platform, {
    rows: pedigrees,
    owner: { user: 'userId' },
    time: 'createTime',
    take: written,
    given: () => ({ number: `ZP${newId().slice(-8)}` }),
    show: shown,
    list: [
      {
        path: `${families}/getPageList`,
        equals: ['surname'],
        contains: ['name'],
        where: { addressCode: (row, code) => isWithinRegion(row.addressCode, code) },
        sort: (a, b, { sortCreate }) => {
          if (!sortCreate) return latestFirst(a, b)
          const order = a.createTime.localeCompare(b.createTime)
          return sortCreate === 'asc' ? order : -order
        },
        reply: 'records',
      },
      {
        path: `${families}/ftMyFamily`,
        seenBy: 'members',
        only: (row, asker) => permissionOf(asker, row) !== 'view',
        contains: ['name'],
        sort: latestFirst,
      },
      {
        path: `${families}/ftMyCollect`,
        seenBy: 'members',
        only: (row, asker) => collected.has(asker?.userId, row),
        contains: ['name'],
        sort: latestFirst,
      },
    ],
    detail: `${families}/:id`,
    add: families,
    update: families,
    remove: `${families}/:id`,
    removed({ id }) {
      dropFrom(clanMembers, ({ familyId }) => familyId === id)
      dropFrom(collaborations, ({ familyId }) => familyId === id)
    },
  })
  platform.get(`${families}/appStatistics`, () =>
    ok({
      surnameCount: new Set(pedigrees.map(({ surname }) => surname)).size,
      nameCount: pedigrees.length,
      membersCount: clanMembers.length,
    }),
  )

  const collects = '/brenu/api/brenuCollect'
  const collect = (on: boolean) => (request: FastifyRequest) => {
    collected.set(loggedIn(request).userId, pedigreeById(textsOf(request).serviceId), on)
    return ok(on)
  }
  platform.post(collects, collect(true))
  platform.get(`${collects}/cancelCollect`, collect(false))
  platform.get(`${collects}/isCollect`, (request) =>
    ok(collected.has(loggedIn(request).userId, pedigreeById(textsOf(request).serviceId))),
  )
}

const users = () => [
  ...people.map(({ userId, headImg, nickname, phone }) => ({
    id: userId,
    headImg,
    nickname,
    cellphone: phone,
  })),
  ...villagers,
]

/** Returns the requested pedigree. Throws unless the user owns it: only the owner chooses editors. */
function ownPedigree(request: FastifyRequest) {
  const pedigree = pedigreeById(textsOf(request).familyId)
  if (permissionOf(loggedIn(request), pedigree) !== 'have') throw new Refusal('您没有权限')
  return pedigree
}

/** Serves the users who may edit a pedigree besides its owner. */
export function pedigreeHelpers(platform: Platform) {
  const permissions = '/brenu/api/ftPermission'
  const helps = (familyId: string, userId = '') =>
    collaborations.find((one) => one.familyId === familyId && one.userId === userId)
  type User = ReturnType<typeof users>[number]
  const asRecords = (request: FastifyRequest, found: User[]) =>
    ok(answerList(found, { reply: 'records' }, textsOf(request), undefined, (user) => user))

  platform.get(`${permissions}/getPermissions`, (request) => {
    const { id } = ownPedigree(request)
    const { keywords = '' } = textsOf(request)
    const fits = (user: User) =>
      !!helps(id, user.id) && (user.nickname + user.cellphone).includes(keywords)
    return asRecords(request, users().filter(fits))
  })
  platform.get(`${permissions}/getUsersByCellphone`, (request) => {
    const { id, userId } = ownPedigree(request)
    const { cellphone = '' } = textsOf(request)
    // A few digits would match all users.
    const fits = (user: User) =>
      cellphone.length > 6 && user.cellphone.startsWith(cellphone) && user.id !== userId
    return asRecords(
      request,
      users().filter((user) => fits(user) && !helps(id, user.id)),
    )
  })
  platform.post(permissions, (request) => {
    const { id, userId: owner } = ownPedigree(request)
    const { userId = '' } = textsOf(request)
    if (userId === owner || !users().some((user) => user.id === userId))
      throw new Refusal('该用户不能成为协作人员')
    if (!helps(id, userId)) collaborations.push({ familyId: id, userId })
    return ok()
  })
  platform.get(`${permissions}/deletePermission`, (request) => {
    const { id } = ownPedigree(request)
    const gone = helps(id, textsOf(request).userId)
    if (gone) collaborations.splice(collaborations.indexOf(gone), 1)
    return ok()
  })
}
