import type { FastifyRequest } from 'fastify'
import { addResourceRoutes, stringifyObjects } from '../core/addResourceRoutes'
import { answerList } from '../core/listing'
import { formatTime } from '../core/now'
import { people, type Person } from '../core/people'
import { type Platform, readParams, requireUser } from '../core/platform'
import { newId, ok, RequestError } from '../core/reply'
import { clanMembers } from '../data/clanMembers'
import { collaborations, type Pedigree, pedigrees, villagers } from '../data/pedigrees'
import { createMarkStore } from '../data/recordMarks'
import { isWithinRegion, regionPath } from '../data/regionsSamples'

export function pedigreeById(id = '') {
  const found = pedigrees.find((row) => row.id === id)
  if (!found) throw new RequestError('族谱不存在或已被删除')
  return found
}

export function permissionOf(person: Person | undefined, { id, userId }: Pedigree) {
  if (!person) return 'view'
  if (person.userId === userId) return 'have'
  const isHelper = collaborations.some((one) => one.familyId === id && one.userId === person.userId)
  return isHelper ? 'edit' : 'view'
}

/** Throws if a needed text is missing or too long, or if any text fails the simulated content review. */
export function checkTexts(sent: object, requiredFields: Record<string, string>) {
  const texts = sent as Record<string, unknown>
  for (const [field, name] of Object.entries(requiredFields)) {
    const text = texts[field]
    if (typeof text !== 'string' || !text || text.length > 10)
      throw new RequestError(`${name}应为1至10个字`, 206)
  }
  if (Object.values(texts).some((text) => typeof text === 'string' && text.includes('请驳回')))
    throw new RequestError('内容未通过审查', 206)
}

function preparePedigree(sent: Partial<Pedigree>): Partial<Pedigree> {
  checkTexts(sent, { surname: '姓氏', name: '族谱名' })
  const { surname, name, addressCode = '', hallName, introduction } = sent
  const { pictures, contacts, contactsPhone } = sent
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

function showPedigree(row: Pedigree, person?: Person) {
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

function removeRows<Row>(rows: Row[], isRemoved: (row: Row) => boolean) {
  for (const row of rows.filter(isRemoved)) rows.splice(rows.indexOf(row), 1)
}

const latestFirst = (a: Pedigree, b: Pedigree) => b.updateTime.localeCompare(a.updateTime)

/** Serves pedigrees, also those that the user collects or may edit. */
export function familyPedigrees(platform: Platform) {
  const familyPath = '/brenu/api/ftFamily'
  const collectedMarks = createMarkStore('pedigree', pedigrees)
  for (const row of pedigrees.slice(4, 18)) collectedMarks.set(people[2]!.userId, row, true)

  addResourceRoutes<Pedigree>(platform, {
    rows: pedigrees,
    owner: { user: 'userId' },
    createdAtField: 'createTime',
    convertInput: preparePedigree,
    serverFields: () => ({ number: `ZP${newId().slice(-8)}` }),
    show: showPedigree,
    list: [
      {
        path: `${familyPath}/getPageList`,
        exactFilters: ['surname'],
        textFilters: ['name'],
        customFilters: { addressCode: (row, code) => isWithinRegion(row.addressCode, code) },
        sort: (a, b, { sortCreate }) => {
          if (!sortCreate) return latestFirst(a, b)
          const order = a.createTime.localeCompare(b.createTime)
          return sortCreate === 'asc' ? order : -order
        },
        replyFormat: 'records',
      },
      {
        path: `${familyPath}/ftMyFamily`,
        visibleTo: 'members',
        isListed: (row, asker) => permissionOf(asker, row) !== 'view',
        textFilters: ['name'],
        sort: latestFirst,
      },
      {
        path: `${familyPath}/ftMyCollect`,
        visibleTo: 'members',
        isListed: (row, asker) => collectedMarks.has(asker?.userId, row),
        textFilters: ['name'],
        sort: latestFirst,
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
  const handleCollect = (on: boolean) => (request: FastifyRequest) => {
    collectedMarks.set(requireUser(request).userId, pedigreeById(readParams(request).serviceId), on)
    return ok(on)
  }
  platform.post(collectPath, handleCollect(true))
  platform.get(`${collectPath}/cancelCollect`, handleCollect(false))
  platform.get(`${collectPath}/isCollect`, (request) =>
    ok(
      collectedMarks.has(requireUser(request).userId, pedigreeById(readParams(request).serviceId)),
    ),
  )
}

const listUsers = () => [
  ...people.map(({ userId, headImg, nickname, phone }) => ({
    id: userId,
    headImg,
    nickname,
    cellphone: phone,
  })),
  ...villagers,
]

/** Returns the requested pedigree. Throws unless the user owns it: only the owner chooses editors. */
function findOwnPedigree(request: FastifyRequest) {
  const pedigree = pedigreeById(readParams(request).familyId)
  if (permissionOf(requireUser(request), pedigree) !== 'have') throw new RequestError('您没有权限')
  return pedigree
}

/** Registers the endpoints for managing a pedigree's collaborators (users other than the owner who may edit it). */
export function pedigreeHelpers(platform: Platform) {
  const permissionPath = '/brenu/api/ftPermission'
  const findCollaboration = (familyId: string, userId = '') =>
    collaborations.find((one) => one.familyId === familyId && one.userId === userId)
  type User = ReturnType<typeof listUsers>[number]
  const answerUsers = (request: FastifyRequest, found: User[]) =>
    ok(
      answerList(found, { replyFormat: 'records' }, readParams(request), undefined, (user) => user),
    )

  platform.get(`${permissionPath}/getPermissions`, (request) => {
    const { id } = findOwnPedigree(request)
    const { keywords = '' } = readParams(request)
    const isMatchingHelper = (user: User) =>
      !!findCollaboration(id, user.id) && (user.nickname + user.cellphone).includes(keywords)
    return answerUsers(request, listUsers().filter(isMatchingHelper))
  })
  platform.get(`${permissionPath}/getUsersByCellphone`, (request) => {
    const { id, userId } = findOwnPedigree(request)
    const { cellphone = '' } = readParams(request)
    // A few digits would match all users.
    const hasPhone = (user: User) =>
      cellphone.length > 6 && user.cellphone.startsWith(cellphone) && user.id !== userId
    return answerUsers(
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
