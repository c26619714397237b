import { expect, test } from 'vitest'
import { newToken, personByPhone } from '../core/people'
import { createPlatform } from '../core/platform'
import { mapMarks } from './mapMarksFeature'
import { fieldSnapshots } from './snapshotsFeature'

type Row = Record<string, unknown>

const platform = await createPlatform([fieldSnapshots, mapMarks])
const authorization = `Bearer ${newToken(personByPhone('13800000001')!)}`

async function ask(path: string, payload: object = {}, method: 'POST' | 'PUT' | 'DELETE' = 'POST') {
  const url = `/brenu/api/${path}`
  const reply = await platform.inject({ method, url, payload, headers: { authorization } })
  return reply.json<{ code: number; msg: string; data: Row & { rows: Row[]; total: number } }>()
}
const rowsOf = async (path: string, search?: object) => (await ask(path, search)).data.rows

test('a new snapshot is its author’s alone until it is approved', async () => {
  const draft = { name: '试拍的水渠', clapLowLevel: '水库湖河', file: ['/a.jpg'], dictCode: 43 }
  const { data: added } = await ask('tClapInfo', draft)
  expect(added).toMatchObject({ file: '["/a.jpg"]', shzt: '待审核', iconName: '水库湖河' })
  const search = { name: draft.name }
  expect(await rowsOf('tClapInfo/myClapInfo', search)).toHaveLength(1)
  expect(await rowsOf('tClapInfo/selectByNextLevel', search)).toEqual([])
  expect(await rowsOf('tClapInfo/selectByNameIconNoLogin', search)).toEqual([])

  await ask('tClapInfo', { ...draft, id: added.id, name: '改名的水渠' }, 'PUT')
  const detail = await ask('tClapInfo/getClapDetail', { clapId: added.id })
  expect(detail.data).toMatchObject({ name: '改名的水渠', file: '["/a.jpg"]' })
  await ask('tClapInfo', [added.id], 'DELETE')
  expect(await ask('tClapInfo/getClapDetail', { clapId: added.id })).toMatchObject({ code: 500 })
})

test('a collected snapshot is in the list, on the map and in the count, until it is given back', async () => {
  const mine = new Set((await rowsOf('tClapInfo/myCollectSecond')).map(({ id }) => id))
  const all = await rowsOf('tClapInfo/selectByNextLevel')
  const { id: clapId, collectNum } = all.find(({ id }) => !mine.has(id))!
  const state = async () => {
    const lists = ['tClapInfo/myCollectSecond', 'tClapInfo/selectByCollectIcon']
    const rows = await Promise.all(lists.map((path) => rowsOf(path)))
    const { data } = await ask('tClapInfo/getClapDetail', { clapId })
    const { msg } = await ask('tUserCollect/isCollected', { clapId })
    return [msg, ...rows.map((list) => list.length - mine.size), Number(data.collectNum)]
  }
  const before = ['待收藏', 0, 0, collectNum]
  expect(await state()).toEqual(before)
  await ask('tUserCollect', { clapId })
  await ask('tUserCollect', { clapId })
  expect(await state()).toEqual(['已收藏', 1, 1, Number(collectNum) + 1])
  await ask(`tUserCollect/cancelCollect/${String(clapId)}`, {}, 'DELETE')
  expect(await state()).toEqual(before)
})

test('there are as many comments as the snapshot counts; a new one waits for approval', async () => {
  const all = await rowsOf('tClapInfo/selectByNextLevel')
  const { id: clapId, commentNum } = all.find(({ commentNum }) => Number(commentNum) > 5)!
  expect(await ask('tClapInfo/addComment', { clapId, comment: '好', level: 4 })).toMatchObject({
    code: 200,
    data: { levelVo: '4.0' },
  })
  const { data } = await ask('tClapInfo/getCommentsByClapId', { clapId, pageNum: 1, pageSize: 5 })
  expect([data.rows.length, data.total]).toEqual([5, commentNum])
})

test('a film gives its first picture to whoever asks for that', async () => {
  const leadsTo = async (query: string) =>
    (await platform.inject(`/images/films/1.mp4${query}`)).headers.location
  expect(await leadsTo('?x-oss-process=video/snapshot,t_0,f_jpg')).toMatch(/photos.*jpg$/)
  expect(await leadsTo('')).toMatch(/m4v$/)
})
