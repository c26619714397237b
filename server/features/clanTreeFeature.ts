import type { FastifyRequest } from 'fastify'
import { chineseNumeral } from '../../src/utils/chineseNumeral'
import { stamp } from '../core/now'
import { loggedIn, type Platform, textsOf } from '../core/platform'
import { newId, ok, Refusal } from '../core/reply'
import { asTexts } from '../core/resource'
import { type ClanMember, clanMembers } from '../data/clanMembers'
import { checkTexts, pedigreeById, permissionOf } from './pedigreesFeature'

const childrenOf = ({ id }: ClanMember) =>
  clanMembers
    .filter(({ parentId }) => parentId === id)
    .sort((a, b) => (Number(a.sort) || 99) - (Number(b.sort) || 99))
const spousesOf = ({ id }: ClanMember) => clanMembers.filter(({ spouseOf }) => spouseOf === id)

const relations = {
  spouse: { 男: '丈夫', 女: '妻子' },
  child: { 男: '儿子', 女: '女儿' },
} as const

interface Node {
  id: string
  relation: string
  level: string
  spouse: Node[]
  children: Node[]
}

function node(member: ClanMember, generation: number): Node {
  const { id, parentId, spouseOf, lastName, firstName, headPicture, sort } = member
  const sex = member.sex === '女' ? '女' : '男'
  const isFounder = !parentId && !spouseOf
  return {
    id,
    parentId,
    lastName,
    sex,
    sort,
    headPicture,
    name: lastName + firstName,
    level: chineseNumeral(generation),
    relation: isFounder ? '始祖' : relations[spouseOf ? 'spouse' : 'child'][sex],
    spouse: spousesOf(member).map((one) => node(one, generation)),
    children: childrenOf(member).map((one) => node(one, generation + 1)),
    show: true,
  } as Node
}

function memberById(id = '') {
  const member = clanMembers.find((row) => row.id === id)
  if (!member) throw new Refusal('族员不存在或已被删除')
  return member
}

/** Throws unless the user may edit this pedigree, and updates its modification time. */
function revise(request: FastifyRequest, familyId: string) {
  const pedigree = pedigreeById(familyId)
  if (permissionOf(loggedIn(request), pedigree) === 'view') throw new Refusal('您没有权限')
  pedigree.updateTime = stamp()
}

const checked = (sent: Partial<ClanMember>) => {
  checkTexts(sent, { lastName: '姓', firstName: '名' })
  return asTexts(sent)
}

/** Returns the position of a new member in the tree, from the relation to an existing member. */
function placeOf(relation: string | undefined, to: ClanMember) {
  // Children are stored under the blood relative, whichever parent was selected.
  const blood = to.spouseOf ? memberById(to.spouseOf) : to
  if (relation === 'son' || relation === 'daughter') return { parentId: blood.id }
  if (to.spouseOf) throw new Refusal('请在族人处添加')
  if (relation === 'spouse') return { spouseOf: to.id }
  if (relation === 'brother' && to.parentId) return { parentId: to.parentId }
  if (relation === 'father' && !to.parentId) return {}
  throw new Refusal('不能添加该亲属')
}

/** Serves the members of a clan and its family tree. */
export function clanTree(platform: Platform) {
  const members = '/brenu/api/ftChildren'

  platform.get('/brenu/api/ftFamily/getFamilyTree', (request) => {
    const { id } = pedigreeById(textsOf(request).familyId)
    const first = clanMembers.filter(
      ({ familyId, parentId, spouseOf }) => familyId === id && !parentId && !spouseOf,
    )
    return ok(first.map((member) => node(member, 1)))
  })
  platform.get<{ Params: { id: string } }>(`${members}/:id`, ({ params }) => {
    // Only the tree contains a member's position.
    return ok({ ...memberById(params.id), parentId: undefined, spouseOf: undefined })
  })

  platform.post(members, (request) => {
    type Sent = Partial<ClanMember> & { parentRelation?: string }
    const { parentId, parentRelation, ...sent } = request.body as Sent
    const familyId = String(sent.familyId)
    revise(request, familyId)
    const to = parentId ? memberById(parentId) : undefined
    if (to ? to.familyId !== familyId : clanMembers.some((row) => row.familyId === familyId))
      throw new Refusal('请从树谱中选择亲属')
    const place = to && placeOf(parentRelation, to)
    const id = newId()
    clanMembers.push({
      ...checked(sent),
      id,
      parentId: '',
      spouseOf: '',
      ...place,
    } as ClanMember)
    // A father of the founder becomes the new founder.
    if (to && parentRelation === 'father') to.parentId = id
    return ok(id)
  })
  platform.put(members, (request) => {
    const sent = request.body as Partial<ClanMember>
    const member = memberById(sent.id)
    const { familyId, parentId, spouseOf } = member
    revise(request, familyId)
    Object.assign(member, checked(sent), { familyId, parentId, spouseOf })
    return ok()
  })
  platform.delete<{ Params: { id: string } }>(`${members}/:id`, (request) => {
    const member = memberById(request.params.id)
    revise(request, member.familyId)
    if (childrenOf(member).length) throw new Refusal('只能从最后一代进行删除')
    for (const gone of [member, ...spousesOf(member)])
      clanMembers.splice(clanMembers.indexOf(gone), 1)
    return ok()
  })
}
