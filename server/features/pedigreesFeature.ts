import type { FastifyRequest } from 'fastify'
import { addResourceRoutes, stringifyObjects } from '../core/addResourceRoutes'
import { createListData } from '../core/listing'
import { formatTime } from '../core/now'
import { people, type Person } from '../core/people'
import { type Platform, readParams, requireUser } from '../core/platform'
import { createId, ok, RequestError } from '../core/reply'
import { clanMembers } from '../data/clanMembers'
import { collaborations, otherUsers, type Pedigree, pedigrees } from '../data/pedigrees'
import { createMarkStore } from '../data/recordMarks'
import { getRegionPath, isWithinRegion } from '../data/regionsSamples'

export function pedigreeById(id = '') {
  const pedigree = pedigrees.find((row) => row.id === id)
  if (!pedigree) throw new RequestError('族谱不存在或已被删除')
  return pedigree
}

export function permissionOf(person: Person | undefined, { id, userId }: Pedigree) {
  if (!person) return 'view'
  if (person.userId === userId) return 'have'
  const isCollaborator = collaborations.some(
    (one) => one.familyId === id && one.userId === person.userId,
  )
  return isCollaborator ? 'edit' : 'view'
}

/** Throws if a needed text is missing or too long, or if any text fails the simulated content review. */
export function validateTexts(input: object, requiredFields: Record<string, string>) {
  const texts = input as Record<string, unknown>
  for (const [field, name] of Object.entries(requiredFields)) {
    const text = texts[field]
    if (typeof text !== 'string' || !text || text.length > 10)
      throw new RequestError(`${name}应为1至10个字`, 206)
  }
  if (Object.values(texts).some((text) => typeof text === 'string' && text.includes('请驳回')))
    throw new RequestError('内容未通过审查', 206)
}

function toStoredPedigree(input: Partial<Pedigree>): Partial<Pedigree> {
  validateTexts(input, { surname: '姓氏', name: '族谱名' })
  const { surname, name, addressCode = '', hallName, introduction } = input
  const { pictures, contacts, contactsPhone } = input
  return stringifyObjects({
    surname,
    name,
    addressCode,
    hallName,
    introduction,
    pictures,
    contacts,
    contactsPhone,
    updateTime: formatTime(),
  })
}

function toPedigreeOutput(row: Pedigree, person?: Person) {
  const path = getRegionPath(row.addressCode)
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

function removeRows<Row>(rows: Row[], isRemoved: (row: Row) => boolean) {
  for (const row of rows.filter(isRemoved)) rows.splice(rows.indexOf(row), 1)
}

const latestUpdateFirst = (a: Pedigree, b: Pedigree) => b.updateTime.localeCompare(a.updateTime)

/** Serves pedigrees, with separate lists of those that the user may edit and of the user's favourites. */
export function addPedigreeRoutes(platform: Platform) {
  const familyPath = '/brenu/api/ftFamily'
  const favourites = createMarkStore('pedigree', pedigrees)
  for (const row of pedigrees.slice(4, 18)) favourites.set(people[2]!.userId, row, true)

  addResourceRoutes<Pedigree>(platform, {
    rows: pedigrees,
    owner: { user: 'userId' },
    createdAtField: 'createTime',
    convertInput: toStoredPedigree,
    serverFields: () => ({ number: `ZP${createId().slice(-8)}` }),
    convertOutput: toPedigreeOutput,
    list: [
      {
        path: `${familyPath}/getPageList`,
        exactFilters: ['surname'],
        textFilters: ['name'],
        customFilters: { addressCode: (row, code) => isWithinRegion(row.addressCode, code) },
        sort: (a, b, { sortCreate }) => {
          if (!sortCreate) return latestUpdateFirst(a, b)
          const order = a.createTime.localeCompare(b.createTime)
          return sortCreate === 'asc' ? order : -order
        },
        replyFormat: 'records',
      },
      {
        path: `${familyPath}/ftMyFamily`,
        visibleTo: 'members',
        isListed: (row, person) => permissionOf(person, row) !== 'view',
        textFilters: ['name'],
        sort: latestUpdateFirst,
      },
      {
        path: `${familyPath}/ftMyCollect`,
        visibleTo: 'members',
        isListed: (row, person) => favourites.has(person?.userId, row),
        textFilters: ['name'],
        sort: latestUpdateFirst,
      },
    ],
    detail: `${familyPath}/:id`,
    add: familyPath,
    update: familyPath,
    remove: `${familyPath}/:id`,
    onRemoved({ id }) {
      removeRows(clanMembers, ({ familyId }) => familyId === id)
      removeRows(collaborations, ({ familyId }) => familyId === id)
    },
  })
  platform.get(`${familyPath}/appStatistics`, () =>
    ok({
      surnameCount: new Set(pedigrees.map(({ surname }) => surname)).size,
      nameCount: pedigrees.length,
      membersCount: clanMembers.length,
    }),
  )

  const collectPath = '/brenu/api/brenuCollect'
  const createCollectHandler = (isFavourite: boolean) => (request: FastifyRequest) => {
    favourites.set(
      requireUser(request).userId,
      pedigreeById(readParams(request).serviceId),
      isFavourite,
    )
    return ok(isFavourite)
  }
  platform.post(collectPath, createCollectHandler(true))
  platform.get(`${collectPath}/cancelCollect`, createCollectHandler(false))
  platform.get(`${collectPath}/isCollect`, (request) =>
    ok(favourites.has(requireUser(request).userId, pedigreeById(readParams(request).serviceId))),
  )
}

const listUsers = () => [
  ...people.map(({ userId, headImg, nickname, phone }) => ({
    id: userId,
    headImg,
    nickname,
    cellphone: phone,
  })),
  ...otherUsers,
]

/** Returns the requested pedigree. Throws unless the user owns it, because only the owner chooses collaborators. */
function findOwnPedigree(request: FastifyRequest) {
  const pedigree = pedigreeById(readParams(request).familyId)
  if (permissionOf(requireUser(request), pedigree) !== 'have') throw new RequestError('您没有权限')
  return pedigree
}

/** Registers the endpoints for managing a pedigree's collaborators (users other than the owner who may edit it). */
export function addPedigreeCollaboratorRoutes(platform: Platform) {
  const permissionPath = '/brenu/api/ftPermission'
  const findCollaboration = (familyId: string, userId = '') =>
    collaborations.find((one) => one.familyId === familyId && one.userId === userId)
  type User = ReturnType<typeof listUsers>[number]
  const replyWithUsers = (request: FastifyRequest, users: User[]) =>
    ok(
      createListData(
        users,
        { replyFormat: 'records' },
        readParams(request),
        undefined,
        (user) => user,
      ),
    )

  platform.get(`${permissionPath}/getPermissions`, (request) => {
    const { id } = findOwnPedigree(request)
    const { keywords = '' } = readParams(request)
    const isMatchingCollaborator = (user: User) =>
      !!findCollaboration(id, user.id) && (user.nickname + user.cellphone).includes(keywords)
    return replyWithUsers(request, listUsers().filter(isMatchingCollaborator))
  })
  platform.get(`${permissionPath}/getUsersByCellphone`, (request) => {
    const { id, userId } = findOwnPedigree(request)
    const { cellphone = '' } = readParams(request)
    // Fewer than seven digits would match too many users.
    const hasPhone = (user: User) =>
      cellphone.length > 6 && user.cellphone.startsWith(cellphone) && user.id !== userId
    return replyWithUsers(
      request,
      listUsers().filter((user) => hasPhone(user) && !findCollaboration(id, user.id)),
    )
  })
  platform.post(permissionPath, (request) => {
    const { id, userId: owner } = findOwnPedigree(request)
    const { userId = '' } = readParams(request)
    if (userId === owner || !listUsers().some((user) => user.id === userId))
      throw new RequestError('该用户不能成为协作人员')
    if (!findCollaboration(id, userId)) collaborations.push({ familyId: id, userId })
    return ok()
  })
  platform.get(`${permissionPath}/deletePermission`, (request) => {
    const { id } = findOwnPedigree(request)
    const removedCollaboration = findCollaboration(id, readParams(request).userId)
    if (removedCollaboration) collaborations.splice(collaborations.indexOf(removedCollaboration), 1)
    return ok()
  })
}
