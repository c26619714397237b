import { expect, test } from 'vitest'
import { createToken, people } from '../core/people'
import { createPlatform } from '../core/platform'
import { addCropsCheckRoutes } from './cropsCheckFeature'

const platform = await createPlatform([addCropsCheckRoutes])
const [, , farmer, , , , checker, supervisor] = people
type Person = (typeof people)[number] | undefined

async function sendRequest<Data = unknown>(
  person: Person,
  methodAndPath: string,
  payload?: object,
) {
  const [method, path] = methodAndPath.split(' ') as ['GET' | 'POST' | 'PUT' | 'DELETE', string]
  const headers = { authorization: `Bearer ${createToken(person!)}` }
  const url = `/zzhc/api/${path}`
  const reply = await platform.inject({ method, url, headers, ...(payload && { payload }) })
  return reply.json<{ code: number; msg: string; data: Data }>()
}

interface Plot {
  [field: string]: unknown
  dkbm: string
}
const village = '43010400500300'
const loadPlots = async (query = '') =>
  (
    await sendRequest<{ rows: Plot[] }>(
      checker,
      `GET dk/getPlot?regionCode=${village}&level=5${query}`,
    )
  ).data.rows
const loadPlot = async (dkbm: string) =>
  (await sendRequest<Plot>(checker, `GET dk/getDk?dkbm=${dkbm}`)).data
const [task] = (await sendRequest<{ taskId: string }[]>(checker, 'GET taskAllocation')).data
const taskId = task!.taskId
const updatePlots = (person: Person, fields: object) =>
  sendRequest(person, 'PUT dk/updateDk', { taskId, ...fields })

test('checkers and supervisors change only their own fields; empty values are stored, also for several plots', async () => {
  const dkbms = (await loadPlots('&status=0')).slice(0, 2).map(({ dkbm }) => dkbm)
  const [firstPlotCode = ''] = dkbms
  const emptyFields = { comments: '', zzdh: '', images_dc: [] }
  await updatePlots(checker, {
    dkbms: [firstPlotCode],
    type2: '早稻',
    comments: '东边有水',
    images: ['a.jpg'],
  })
  await updatePlots(checker, {
    ...emptyFields,
    dkbms,
    type2: '玉米',
    images: ['b.jpg'],
    type2_dc: '油菜',
  })
  await updatePlots(supervisor, { ...emptyFields, dkbms, type2: '', images: [], type2_dc: '大豆' })
  expect(await loadPlot(firstPlotCode)).toMatchObject({
    type2: '玉米',
    type2_dc: '大豆',
    comments: '',
    images: '["b.jpg"]',
  })
})

test("a supervisor can correct a single plot's record, which keeps the other values and its checker", async () => {
  const plot = (await loadPlots('&status=1'))[0]!
  await updatePlots(supervisor, { dkbm: plot.dkbm, type2: '大豆', zzdh: '田大年' })
  const { images, update_user } = plot
  const correctedPlot = { type2: '大豆', zzdh: '田大年', images, update_user }
  expect(await loadPlot(plot.dkbm)).toMatchObject(correctedPlot)
})

test('updating plots and rejecting results require permission; original plots cannot be deleted', async () => {
  const [uncheckedPlot] = await loadPlots('&status=0')
  const othersPlot = (await loadPlots('&status=1')).find(
    (plot) => plot.update_user !== checker!.userId,
  )
  const rejectedReplies = [
    await updatePlots(farmer, { dkbms: [uncheckedPlot!.dkbm], type2: '早稻' }),
    await updatePlots(checker, { dkbms: [uncheckedPlot!.dkbm, othersPlot!.dkbm], type2: '早稻' }),
    await updatePlots(checker, { dkbms: ['43010400500100001'], type2: '早稻' }),
    await sendRequest(checker, 'DELETE dk/delete', { taskId, dkbm: uncheckedPlot!.dkbm }),
    await sendRequest(checker, 'POST dk/reject', {
      taskId,
      regionCode: village,
      rejectReason: '-',
    }),
  ]
  expect(rejectedReplies.map(({ code }) => code)).toEqual(rejectedReplies.map(() => 500))
  expect((await loadPlot(uncheckedPlot!.dkbm)).type2).toBe('')
})

test('the plots of a village are locked from the submission of its results until their rejection', async () => {
  const [submittedPlot] = await loadPlots('&status=0')
  const changePlot = () => updatePlots(checker, { dkbms: [submittedPlot!.dkbm], type2: '蔬菜' })
  const submission = { taskId, regionCode: village, checkColumn: { 早稻: 12.5 } }
  expect(await sendRequest(checker, 'POST dk/sendExamine', submission)).toMatchObject({ code: 200 })
  expect(await changePlot()).toMatchObject({ code: 500 })
  const rejection = { taskId, regionCode: village, rejectReason: '照片不清楚' }
  expect(await sendRequest(supervisor, 'POST dk/reject', rejection)).toMatchObject({ code: 200 })
  const auditsRequest = `GET dk/plotRecords?taskId=${taskId}&regionCode=${village}&status=2`
  const { data } = await sendRequest<{ rows: Plot[] }>(checker, auditsRequest)
  expect(data.rows[0]).toMatchObject({ rejectReason: '照片不清楚', checkColumn: '{"早稻":12.5}' })
  expect(await changePlot()).toMatchObject({ code: 200 })
})
