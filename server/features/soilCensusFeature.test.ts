/*
 * Checks who may list, survey and review census points, using a farmer without a census role, a
 * surveyor and an expert. All steps act on one point that is not yet surveyed when the file loads,
 * so their order matters: each expected answer depends on the status left by the step before.
 */
import { expect, test } from 'vitest'
import { createToken, people } from '../core/people'
import { createPlatform } from '../core/platform'
import { addSoilCensusRoutes } from './soilCensusFeature'

const platform = await createPlatform([addSoilCensusRoutes])
/**
 * The people are picked by position, so reordering `people` would give these names to persons with
 * other roles.
 */
const [farmer, , , , , , surveyor, expert] = people

/**
 * A payload turns the request into a POST; without one it is a GET.
 */
async function sendRequest<Data>(
  person: (typeof people)[number] | undefined,
  path: string,
  payload?: object,
) {
  const reply = await platform.inject({
    method: payload ? 'POST' : 'GET',
    url: `/zzhc/api/${path}`,
    headers: { authorization: `Bearer ${createToken(person!)}` },
    payload,
  })
  return reply.json<{ code: number; msg: string; data: Data }>()
}

interface Point {
  id: string
  reviewStatus: number
}
const [point] = (
  await sendRequest<{ rows: Point[] }>(surveyor, 'sanpuCheck/list?isChecked=0&pageNum=1&pageSize=1')
).data.rows
const review = (person: typeof farmer, reviewStatus: number, reviewFields: object) =>
  sendRequest(person, 'sanpuReview/audit', { checkId: point!.id, reviewStatus, ...reviewFields })
/**
 * Sends back all fields of the point as first loaded, including a region code, which the route
 * requires.
 */
const survey = () => sendRequest(surveyor, 'sanpuCheck/examine', { ...point })
const loadReviewStatus = async () =>
  (await sendRequest<Point>(expert, `sanpuCheck/${point!.id}`)).data.reviewStatus

test('a user without a census role can neither list nor change points', async () => {
  // The list reports the missing role inside the data of a normal reply, whereas the two changes
  // fail with code 500.
  expect((await sendRequest(farmer, 'sanpuCheck/list')).data).toEqual({ code: 206 })
  expect((await sendRequest(farmer, 'sanpuCheck/examine', { ...point })).code).toBe(500)
  expect((await review(farmer, 1, { signature: 'x' })).code).toBe(500)
})

test('an expert can reject a survey; once it is approved, the surveyor cannot change it', async () => {
  expect((await review(expert, 1, { signature: 'x' })).msg).toBe('该样点尚未调查')
  expect((await survey()).code).toBe(200)
  expect((await review(surveyor, 2, { reviewOpinion: '补拍' })).msg).toBe('您没有驳回权限')
  expect((await review(expert, 2, { reviewOpinion: '补拍' })).code).toBe(200)
  expect(await loadReviewStatus()).toBe(2)
  await survey()
  // The second survey puts the rejected point back to 0, without which the approval below would be
  // refused.
  expect(await loadReviewStatus()).toBe(0)
  expect((await review(expert, 1, { signature: '' })).msg).toBe('请先签名')
  expect((await review(expert, 1, { signature: 'name' })).code).toBe(200)
  expect((await sendRequest(expert, 'sanpuSignature')).data).toBe('name')
  expect((await survey()).msg).toBe('该样点已审核通过，不能修改')
})
