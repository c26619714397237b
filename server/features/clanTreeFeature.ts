import type { FastifyRequest } from 'fastify'
import { toChineseNumeral } from '../../src/utils/toChineseNumeral'
import { stringifyObjects } from '../core/addResourceRoutes'
import { formatTime } from '../core/now'
import { type Platform, readParams, requireUser } from '../core/platform'
import { createId, ok, RequestError } from '../core/reply'
import { type ClanMember, clanMembers } from '../data/clanMembers'
import { pedigreeById, permissionOf, validateTexts } from './pedigreesFeature'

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

function createNode(member: ClanMember, generation: number): Node {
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
    level: toChineseNumeral(generation),
    relation: isFounder ? '始祖' : relations[spouseOf ? 'spouse' : 'child'][sex],
    spouse: spousesOf(member).map((spouse) => createNode(spouse, generation)),
    children: childrenOf(member).map((child) => createNode(child, generation + 1)),
    show: true,
  } as Node
}

function memberById(id = '') {
  const member = clanMembers.find((row) => row.id === id)
  if (!member) throw new RequestError('族员不存在或已被删除')
  return member
}

/** Throws unless the user may edit this pedigree, and updates its modification time. */
function authoriseEdit(request: FastifyRequest, familyId: string) {
  const pedigree = pedigreeById(familyId)
  if (permissionOf(requireUser(request), pedigree) === 'view') throw new RequestError('您没有权限')
  pedigree.updateTime = formatTime()
}

const validateMember = (input: Partial<ClanMember>) => {
  validateTexts(input, { lastName: '姓', firstName: '名' })
  return stringifyObjects(input)
}

/** Returns the position of a new member in the tree, from the relation to an existing member. */
function getTreePosition(relation: string | undefined, existingMember: ClanMember) {
  // Children always belong to the parent who descends from the clan, even if the spouse was selected.
  const bloodRelative = existingMember.spouseOf
    ? memberById(existingMember.spouseOf)
    : existingMember
  if (relation === 'son' || relation === 'daughter') return { parentId: bloodRelative.id }
  if (existingMember.spouseOf) throw new RequestError('请在族人处添加')
  if (relation === 'spouse') return { spouseOf: existingMember.id }
  if (relation === 'brother' && existingMember.parentId)
    return { parentId: existingMember.parentId }
  if (relation === 'father' && !existingMember.parentId) return {}
  throw new RequestError('不能添加该亲属')
}

/** Serves the members of a clan and its family tree. */
export function addClanTreeRoutes(platform: Platform) {
  const membersPath = '/brenu/api/ftChildren'

  platform.get('/brenu/api/ftFamily/getFamilyTree', (request) => {
    const { id } = pedigreeById(readParams(request).familyId)
    const founders = clanMembers.filter(
      ({ familyId, parentId, spouseOf }) => familyId === id && !parentId && !spouseOf,
    )
    return ok(founders.map((member) => createNode(member, 1)))
  })
  platform.get<{ Params: { id: string } }>(`${membersPath}/:id`, ({ params }) => {
    // Only the tree contains a member's position.
    return ok({ ...memberById(params.id), parentId: undefined, spouseOf: undefined })
  })

  platform.post(membersPath, (request) => {
    type NewMember = Partial<ClanMember> & { parentRelation?: string }
    const { parentId, parentRelation, ...input } = request.body as NewMember
    const familyId = String(input.familyId)
    authoriseEdit(request, familyId)
    const selectedMember = parentId ? memberById(parentId) : undefined
    if (
      selectedMember
        ? selectedMember.familyId !== familyId
        : clanMembers.some((row) => row.familyId === familyId)
    )
      throw new RequestError('请从树谱中选择亲属')
    const treePosition = selectedMember && getTreePosition(parentRelation, selectedMember)
    const id = createId()
    clanMembers.push({
      ...validateMember(input),
      id,
      parentId: '',
      spouseOf: '',
      ...treePosition,
    } as ClanMember)
    // A father of the founder becomes the new founder.
    if (selectedMember && parentRelation === 'father') selectedMember.parentId = id
    return ok(id)
  })
  platform.put(membersPath, (request) => {
    const requestBody = request.body as Partial<ClanMember>
    const member = memberById(requestBody.id)
    const { familyId, parentId, spouseOf } = member
    authoriseEdit(request, familyId)
    const changedMember = validateMember({ ...member, ...requestBody })
    Object.assign(member, changedMember, { familyId, parentId, spouseOf })
    return ok()
  })
  platform.delete<{ Params: { id: string } }>(`${membersPath}/:id`, (request) => {
    const member = memberById(request.params.id)
    authoriseEdit(request, member.familyId)
    if (childrenOf(member).length) throw new RequestError('只能从最后一代进行删除')
    for (const removedMember of [member, ...spousesOf(member)])
      clanMembers.splice(clanMembers.indexOf(removedMember), 1)
    return ok()
  })
}
