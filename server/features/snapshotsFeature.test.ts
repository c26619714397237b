/*
 * Exercises the snapshot routes on an in-process platform, with injected requests that all carry
 * one user's token. The tests read and change the same in-memory snapshots, comments and
 * favourites as the routes do. The first test deletes the snapshot it adds and the second takes
 * back its favourite, while the comment added by the third stays under review.
 */
import { expect, test } from 'vitest'
import { createToken, personByPhone } from '../core/people'
import { createPlatform } from '../core/platform'
import { addMapMarkerRoutes } from './mapMarksFeature'
import { addSnapshotRoutes } from './snapshotsFeature'

type Row = Record<string, unknown>

const platform = await createPlatform([addSnapshotRoutes, addMapMarkerRoutes])
const authorization = `Bearer ${createToken(personByPhone('13800000001')!)}`

/**
 * Returns the parsed body, so `code` in the checks is the reply's own field and not the HTTP
 * status. POST is the default because the lists and the detail are read by POST too.
 */
async function sendRequest(
  path: string,
  payload: object = {},
  method: 'POST' | 'PUT' | 'DELETE' = 'POST',
) {
  const url = `/brenu/api/${path}`
  const reply = await platform.inject({ method, url, payload, headers: { authorization } })
  return reply.json<{ code: number; msg: string; data: Row & { rows: Row[]; total: number } }>()
}
const loadRows = async (path: string, search?: object) =>
  (await sendRequest(path, search)).data.rows

test('a new snapshot is visible only to its author until it is approved', async () => {
  const draft = { name: '试拍的水渠', clapLowLevel: '水库湖河', file: ['/a.jpg'], dictCode: 43 }
  const { data: createdSnapshot } = await sendRequest('tClapInfo', draft)
  // The array sent as `file` comes back as JSON text, and `iconName` was not sent at all: it is
  // derived from `clapLowLevel`.
  expect(createdSnapshot).toMatchObject({
    file: '["/a.jpg"]',
    shzt: '待审核',
    iconName: '水库湖河',
  })
  // Filtering by the draft's name keeps the sample snapshots out of the three lists, so the
  // expected lengths are 1, 0 and 0.
  const search = { name: draft.name }
  expect(await loadRows('tClapInfo/myClapInfo', search)).toHaveLength(1)
  expect(await loadRows('tClapInfo/selectByNextLevel', search)).toEqual([])
  expect(await loadRows('tClapInfo/selectByNameIconNoLogin', search)).toEqual([])

  // The whole draft goes along with the new name, because the pin and the region are derived from
  // the fields in the request, not from the stored row.
  await sendRequest('tClapInfo', { ...draft, id: createdSnapshot.id, name: '改名的水渠' }, 'PUT')
  const detail = await sendRequest('tClapInfo/getClapDetail', { clapId: createdSnapshot.id })
  expect(detail.data).toMatchObject({ name: '改名的水渠', file: '["/a.jpg"]' })
  await sendRequest('tClapInfo', [createdSnapshot.id], 'DELETE')
  expect(
    await sendRequest('tClapInfo/getClapDetail', { clapId: createdSnapshot.id }),
  ).toMatchObject({ code: 500 })
})

test('adding or removing a favourite snapshot updates the list and map of favourites, and the count', async () => {
  // Favourites that exist before the test form the baseline; `loadState` subtracts their number,
  // so the test holds for any number of them.
  const collectedIds = new Set((await loadRows('tClapInfo/myCollectSecond')).map(({ id }) => id))
  const allSnapshots = await loadRows('tClapInfo/selectByNextLevel')
  const { id: clapId, collectNum } = allSnapshots.find(({ id }) => !collectedIds.has(id))!
  const loadState = async () => {
    const lists = ['tClapInfo/myCollectSecond', 'tClapInfo/selectByCollectIcon']
    const rows = await Promise.all(lists.map((path) => loadRows(path)))
    const { data } = await sendRequest('tClapInfo/getClapDetail', { clapId })
    const { msg } = await sendRequest('tUserCollect/isCollected', { clapId })
    return [msg, ...rows.map((list) => list.length - collectedIds.size), Number(data.collectNum)]
  }
  const initialState = ['待收藏', 0, 0, collectNum]
  expect(await loadState()).toEqual(initialState)
  await sendRequest('tUserCollect', { clapId })
  // The repeated request must change nothing: the count rises by 1, not by 2.
  await sendRequest('tUserCollect', { clapId })
  expect(await loadState()).toEqual(['已收藏', 1, 1, Number(collectNum) + 1])
  await sendRequest(`tUserCollect/cancelCollect/${String(clapId)}`, {}, 'DELETE')
  expect(await loadState()).toEqual(initialState)
})

test('the comment list matches the comment count: it leaves out a new comment under review', async () => {
  const allSnapshots = await loadRows('tClapInfo/selectByNextLevel')
  // With more than five approved comments, a page of five is full and `total` has to come from the
  // whole list.
  const { id: clapId, commentNum } = allSnapshots.find(({ commentNum }) => Number(commentNum) > 5)!
  expect(
    await sendRequest('tClapInfo/addComment', { clapId, comment: '好', level: 4 }),
  ).toMatchObject({
    code: 200,
    data: { levelVo: '4.0' },
  })
  const { data } = await sendRequest('tClapInfo/getCommentsByClapId', {
    clapId,
    pageNum: 1,
    pageSize: 5,
  })
  // `commentNum` was read before the comment was added, so equality shows that the pending one is
  // not counted.
  expect([data.rows.length, data.total]).toEqual([5, commentNum])
})

test('the URL of a video redirects to a picture if the query requests a frame, otherwise to the video', async () => {
  // The injected request does not follow the redirect, which leaves the target readable in the
  // `location` header.
  const getRedirectTarget = async (query: string) =>
    (await platform.inject(`/images/films/1.mp4${query}`)).headers.location
  expect(await getRedirectTarget('?x-oss-process=video/snapshot,t_0,f_jpg')).toMatch(/photos.*jpg$/)
  expect(await getRedirectTarget('')).toMatch(/m4v$/)
})
