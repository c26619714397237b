import { beforeAll, expect, test } from 'vitest'
import { createToken, people, type Person } from '../core/people'
import { createPlatform, type Platform } from '../core/platform'
import { addClanTreeRoutes } from './clanTreeFeature'
import { addPedigreeRoutes } from './pedigreesFeature'

interface Node {
  id: string
  name: string
  level: string
  relation: string
  spouse: Node[]
  children: Node[]
}
interface Reply {
  code: number
  msg: string
  data: unknown
}

const [owner, stranger] = people as [Person, Person]
const membersPath = '/brenu/api/ftChildren'

let platform: Platform
let familyId: string

async function sendRequest(
  person: Person,
  method: 'GET' | 'POST' | 'PUT' | 'DELETE',
  url: string,
  payload?: object,
) {
  const headers = { authorization: `Bearer ${createToken(person)}` }
  return (await platform.inject({ url, method, payload, headers })).json<Reply>()
}
const loadTree = async () =>
  (await sendRequest(owner, 'GET', `/brenu/api/ftFamily/getFamilyTree?familyId=${familyId}`))
    .data as Node[]
const addMember = async (
  firstName: string,
  sex: string,
  parentRelation?: string,
  parentId?: string,
) => {
  const member = { familyId, lastName: '田', firstName, sex, parentRelation, parentId }
  return (await sendRequest(owner, 'POST', membersPath, member)).data as string
}

beforeAll(async () => {
  platform = await createPlatform([addClanTreeRoutes, addPedigreeRoutes])
  const pedigree = { surname: '田', name: '田家' }
  familyId = ((await sendRequest(owner, 'POST', '/brenu/api/ftFamily', pedigree)).data as Node).id
})

test('places new relatives in the family tree and refuses to delete a blood relative with children', async () => {
  const son = await addMember('乙', '男')
  const father = await addMember('甲', '男', 'father', son)
  const mother = await addMember('妻', '女', 'spouse', father)
  await addMember('丙', '女', 'daughter', mother)
  await addMember('丁', '男', 'brother', son)
  const [founder, ...others] = await loadTree()
  expect(others).toEqual([])
  expect(founder).toMatchObject({ name: '田甲', relation: '始祖', level: '一' })
  expect(founder?.spouse).toMatchObject([{ name: '田妻', relation: '妻子', level: '一' }])
  expect(founder?.children.map(({ name, relation, level }) => name + relation + level)).toEqual([
    '田乙儿子二',
    '田丙女儿二',
    '田丁儿子二',
  ])

  expect((await sendRequest(owner, 'DELETE', `${membersPath}/${father}`)).msg).toBe(
    '只能从最后一代进行删除',
  )
  await sendRequest(owner, 'DELETE', `${membersPath}/${mother}`)
  const [widower] = await loadTree()
  expect([widower?.spouse.length, widower?.children.length]).toEqual([0, 3])
})

test('only editors can change the members of a pedigree; a new family id is ignored', async () => {
  const [founder] = await loadTree()
  const changedMember = { id: founder?.id, familyId: 'another', lastName: '田', firstName: '改' }
  expect((await sendRequest(stranger, 'PUT', membersPath, changedMember)).msg).toBe('您没有权限')
  expect((await sendRequest(owner, 'PUT', membersPath, changedMember)).code).toBe(200)
  expect((await loadTree())[0]?.name).toBe('田改')
  expect(
    (await sendRequest(owner, 'PUT', membersPath, { ...changedMember, firstName: '' })).code,
  ).toBe(206)
})
