import { beforeAll, expect, test } from 'vitest'
import { newToken, people, type Person } from '../core/people'
import { createPlatform, type Platform } from '../core/platform'
import { clanTree } from './clanTreeFeature'
import { familyPedigrees } from './pedigreesFeature'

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
const members = '/brenu/api/ftChildren'

let platform: Platform
let familyId: string

async function ask(
  person: Person,
  method: 'GET' | 'POST' | 'PUT' | 'DELETE',
  url: string,
  payload?: object,
) {
  const headers = { authorization: `Bearer ${newToken(person)}` }
  return (await platform.inject({ url, method, payload, headers })).json<Reply>()
}
const tree = async () =>
  (await ask(owner, 'GET', `/brenu/api/ftFamily/getFamilyTree?familyId=${familyId}`)).data as Node[]
const add = async (firstName: string, sex: string, parentRelation?: string, parentId?: string) => {
  const member = { familyId, lastName: '田', firstName, sex, parentRelation, parentId }
  return (await ask(owner, 'POST', members, member)).data as string
}

beforeAll(async () => {
  platform = await createPlatform([clanTree, familyPedigrees])
  const pedigree = { surname: '田', name: '田家' }
  familyId = ((await ask(owner, 'POST', '/brenu/api/ftFamily', pedigree)).data as Node).id
})

test('relatives find their places in the tree, and leave it from its last generation', async () => {
  const son = await add('乙', '男')
  const father = await add('甲', '男', 'father', son)
  const mother = await add('妻', '女', 'spouse', father)
  await add('丙', '女', 'daughter', mother)
  await add('丁', '男', 'brother', son)
  const [founder, ...others] = await tree()
  expect(others).toEqual([])
  expect(founder).toMatchObject({ name: '田甲', relation: '始祖', level: '一' })
  expect(founder?.spouse).toMatchObject([{ name: '田妻', relation: '妻子', level: '一' }])
  expect(founder?.children.map(({ name, relation, level }) => name + relation + level)).toEqual([
    '田乙儿子二',
    '田丙女儿二',
    '田丁儿子二',
  ])

  expect((await ask(owner, 'DELETE', `${members}/${father}`)).msg).toBe('只能从最后一代进行删除')
  await ask(owner, 'DELETE', `${members}/${mother}`)
  const [widower] = await tree()
  expect([widower?.spouse.length, widower?.children.length]).toEqual([0, 3])
})

test('only who may work on a pedigree changes its people, and nobody moves them to another', async () => {
  const [founder] = await tree()
  const changed = { id: founder?.id, familyId: 'another', lastName: '田', firstName: '改' }
  expect((await ask(stranger, 'PUT', members, changed)).msg).toBe('您没有权限')
  expect((await ask(owner, 'PUT', members, changed)).code).toBe(200)
  expect((await tree())[0]?.name).toBe('田改')
  expect((await ask(owner, 'PUT', members, { ...changed, firstName: '' })).code).toBe(206)
})
