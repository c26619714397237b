import { expect, test } from 'vitest'
import { newToken, personByPhone } from '../core/people'
import { wholePlatform } from './allFeatures'

interface Plot {
  id: string
  zymc: string
  kjwz: string
  picUrl: string
  status: number
  plantRecords: { id: string; name: string }[]
}

const entity = '1760000000000000003'
const land = '/portal/api/mh/tJyztTdzy'
const farm = '/portal/api/app'

async function farmer(phone = '13800000003') {
  const platform = await wholePlatform()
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

test('a planting on two plots outlives one of them, and its harvest keeps the trace', async () => {
  const ask = await farmer()
  const named = async (name: string) => {
    const query = `businessId=${entity}&name=${encodeURIComponent(name)}`
    return (await ask<{ rows: Plot[] }>('GET', `${land}/getListPageByJyztId?${query}`)).data.rows[0]
  }
  const add = async (zymc: string) => {
    const plot = { jyztid: entity, zymc, scmjm: '3.50', KJWZ: drawing, files: ['/a.jpg'] }
    await ask('POST', `${land}/addTdzy`, plot)
    return (await named(zymc))!
  }
  const [first, second] = [await add('试验田甲'), await add('试验田乙')]
  expect(JSON.parse(first.kjwz)).toEqual(drawing)
  expect(first).toMatchObject({ picUrl: '/a.jpg', status: 0 })

  const planting = { jyztId: entity, name: '新稻', dkIds: `${first.id},${second.id}`, classify: '' }
  const { data: sown } = await ask<{ id: string }>('POST', `${farm}/tJyztPlantRecord`, planting)
  expect(await named('试验田甲')).toMatchObject({ status: 1, plantRecords: [{ name: '新稻' }] })
  const harvest = { jyztId: entity, plantId: sown.id, dkIds: planting.dkIds, output: '300' }
  const { data: kept } = await ask<{ id: string }>('POST', `${farm}/tJyztPlantHarvest`, harvest)

  const worked = [first, second].map(({ id: dkIds }) => ({ id: sown.id, name: '新稻', dkIds }))
  const work = { jyztId: entity, classify: '1', plantRecords: worked, pictures: [] }
  const { data: done } = await ask<{ id: string }>('POST', `${farm}/tJyztFarming`, work)

  await ask('DELETE', `${land}/${first.id}`)
  expect((await ask('GET', `${farm}/tJyztFarming/${done.id}`)).data).toMatchObject({
    dkIdsStr: '试验田乙',
    plantRecords: [{ dkIds: second.id }],
  })
  expect(await named('试验田乙')).toMatchObject({ plantRecords: [{ name: '新稻' }] })
  // This only ends the planting.
  await ask('DELETE', `${farm}/tJyztPlantRecord/${sown.id}`)
  expect(await named('试验田乙')).toMatchObject({ status: 0 })
  const trace = await ask('GET', `${farm}/tJyztPlantHarvest/getBackTrack?id=${kept.id}`)
  expect(trace.data).toMatchObject({
    traceSource: { name: '新稻' },
    tdzyList: [{ zymc: '试验田乙' }],
  })

  await ask('DELETE', `${land}/${second.id}`)
  expect((await ask('GET', `${farm}/tJyztPlantHarvest/getBackTrack?id=${kept.id}`)).code).toBe(500)
})

test('a trace shows one certificate of each kind', async () => {
  const ask = await farmer()
  type Papers = { rows: { id: string; isOption: number }[] }
  const list = (kind: string) => `${farm}/${kind}/list?jyztId=${entity}`
  const trace = (await ask<Papers>('GET', list('tJyztTraceSource'))).data.rows[1]!
  const papers = `${list('tJyztDetection')}&type=3&traceSourceId=${trace.id}`
  const marked = async () =>
    (await ask<Papers>('GET', papers)).data.rows.flatMap(({ isOption }, row) =>
      isOption ? [row] : [],
    )
  const { rows } = (await ask<Papers>('GET', papers)).data
  for (const row of [1, 0]) {
    const choice = { id: rows[row]!.id, traceSourceId: trace.id }
    await ask('PUT', `${farm}/tJyztDetection/optionDetection`, choice)
    expect(await marked()).toEqual([row])
  }
})

test('nobody reads or changes the farm of others', async () => {
  const ask = await farmer('13800000002')
  for (const path of [
    `${land}/getListPageByJyztId?businessId=${entity}`,
    `${farm}/tJyztFarm/farmView?businessId=${entity}`,
  ])
    expect((await ask('GET', path)).code).toBe(500)
  expect((await ask('POST', `${farm}/tJyztSee`, { jyztId: entity })).code).toBe(500)
  expect((await ask('GET', `${farm}/tJyztSee/list?jyztId=${entity}`)).data).toMatchObject({
    total: 0,
  })
})
