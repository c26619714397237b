import { expect, test } from 'vitest'
import { newToken, personByPhone } from '../core/people'
import { createFullPlatform } from './allFeatures'

interface Plot {
  id: string
  zymc: string
  kjwz: string
  picUrl: string
  status: number
  plantRecords: { id: string; name: string }[]
}

const entityId = '1760000000000000003'
const landPath = '/portal/api/mh/tJyztTdzy'
const farmPath = '/portal/api/app'

async function createClient(phone = '13800000003') {
  const platform = await createFullPlatform()
  const headers = { authorization: `Bearer ${newToken(personByPhone(phone)!)}` }
  return async <Data>(method: 'GET' | 'POST' | 'PUT' | 'DELETE', url: string, payload?: object) => {
    const reply = await platform.inject({ method, url, payload, headers })
    return reply.json<{ code: number; data: Data }>()
  }
}

const corner = [112.95, 28.2]
const drawing = {
  type: 'FeatureCollection',
  features: [
    {
      type: 'Feature',
      geometry: { type: 'Polygon', coordinates: [[corner, [112.951, 28.2], [112.951, 28.201]]] },
    },
  ],
}

test('deleting one of two plots keeps the planting and the trace of its harvest', async () => {
  const ask = await createClient()
  const findPlot = async (name: string) => {
    const query = `businessId=${entityId}&name=${encodeURIComponent(name)}`
    return (await ask<{ rows: Plot[] }>('GET', `${landPath}/getListPageByJyztId?${query}`)).data
      .rows[0]
  }
  const addPlot = async (zymc: string) => {
    const plot = { jyztid: entityId, zymc, scmjm: '3.50', KJWZ: drawing, files: ['/a.jpg'] }
    await ask('POST', `${landPath}/addTdzy`, plot)
    return (await findPlot(zymc))!
  }
  const [first, second] = [await addPlot('试验田甲'), await addPlot('试验田乙')]
  expect(JSON.parse(first.kjwz)).toEqual(drawing)
  expect(first).toMatchObject({ picUrl: '/a.jpg', status: 0 })

  const planting = {
    jyztId: entityId,
    name: '新稻',
    dkIds: `${first.id},${second.id}`,
    classify: '',
  }
  const { data: createdPlanting } = await ask<{ id: string }>(
    'POST',
    `${farmPath}/tJyztPlantRecord`,
    planting,
  )
  expect(await findPlot('试验田甲')).toMatchObject({ status: 1, plantRecords: [{ name: '新稻' }] })
  const harvest = {
    jyztId: entityId,
    plantId: createdPlanting.id,
    dkIds: planting.dkIds,
    output: '300',
  }
  const { data: createdHarvest } = await ask<{ id: string }>(
    'POST',
    `${farmPath}/tJyztPlantHarvest`,
    harvest,
  )

  const workedPlantings = [first, second].map(({ id: dkIds }) => ({
    id: createdPlanting.id,
    name: '新稻',
    dkIds,
  }))
  const work = { jyztId: entityId, classify: '1', plantRecords: workedPlantings, pictures: [] }
  const { data: createdWork } = await ask<{ id: string }>('POST', `${farmPath}/tJyztFarming`, work)

  await ask('DELETE', `${landPath}/${first.id}`)
  expect((await ask('GET', `${farmPath}/tJyztFarming/${createdWork.id}`)).data).toMatchObject({
    dkIdsStr: '试验田乙',
    plantRecords: [{ dkIds: second.id }],
  })
  expect(await findPlot('试验田乙')).toMatchObject({ plantRecords: [{ name: '新稻' }] })
  // DELETE only ends a planting.
  await ask('DELETE', `${farmPath}/tJyztPlantRecord/${createdPlanting.id}`)
  expect(await findPlot('试验田乙')).toMatchObject({ status: 0 })
  const trace = await ask(
    'GET',
    `${farmPath}/tJyztPlantHarvest/getBackTrack?id=${createdHarvest.id}`,
  )
  expect(trace.data).toMatchObject({
    traceSource: { name: '新稻' },
    tdzyList: [{ zymc: '试验田乙' }],
  })

  await ask('DELETE', `${landPath}/${second.id}`)
  expect(
    (await ask('GET', `${farmPath}/tJyztPlantHarvest/getBackTrack?id=${createdHarvest.id}`)).code,
  ).toBe(500)
})

test('choosing a certificate for a trace replaces the previous one of the same type', async () => {
  const ask = await createClient()
  type Papers = { rows: { id: string; isOption: number }[] }
  const getListPath = (kind: string) => `${farmPath}/${kind}/list?jyztId=${entityId}`
  const trace = (await ask<Papers>('GET', getListPath('tJyztTraceSource'))).data.rows[1]!
  const papersPath = `${getListPath('tJyztDetection')}&type=3&traceSourceId=${trace.id}`
  const findAttachedRows = async () =>
    (await ask<Papers>('GET', papersPath)).data.rows.flatMap(({ isOption }, row) =>
      isOption ? [row] : [],
    )
  const { rows } = (await ask<Papers>('GET', papersPath)).data
  for (const row of [1, 0]) {
    const choice = { id: rows[row]!.id, traceSourceId: trace.id }
    await ask('PUT', `${farmPath}/tJyztDetection/optionDetection`, choice)
    expect(await findAttachedRows()).toEqual([row])
  }
})

test('a user cannot read or change the farm of another user', async () => {
  const ask = await createClient('13800000002')
  for (const path of [
    `${landPath}/getListPageByJyztId?businessId=${entityId}`,
    `${farmPath}/tJyztFarm/farmView?businessId=${entityId}`,
  ])
    expect((await ask('GET', path)).code).toBe(500)
  expect((await ask('POST', `${farmPath}/tJyztSee`, { jyztId: entityId })).code).toBe(500)
  expect((await ask('GET', `${farmPath}/tJyztSee/list?jyztId=${entityId}`)).data).toMatchObject({
    total: 0,
  })
})
