import { expect, test } from 'vitest'
import { createToken, personByPhone } from '../core/people'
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
  const headers = { authorization: `Bearer ${createToken(personByPhone(phone)!)}` }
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
  const sendRequest = await createClient()
  const findPlot = async (name: string) => {
    const query = `businessId=${entityId}&name=${encodeURIComponent(name)}`
    return (await sendRequest<{ rows: Plot[] }>('GET', `${landPath}/getListPageByJyztId?${query}`))
      .data.rows[0]
  }
  const addPlot = async (zymc: string) => {
    const plot = { jyztid: entityId, zymc, scmjm: '3.50', KJWZ: drawing, files: ['/a.jpg'] }
    await sendRequest('POST', `${landPath}/addTdzy`, plot)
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
  const { data: createdPlanting } = await sendRequest<{ id: string }>(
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
  const { data: createdHarvest } = await sendRequest<{ id: string }>(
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
  const { data: createdWork } = await sendRequest<{ id: string }>(
    'POST',
    `${farmPath}/tJyztFarming`,
    work,
  )

  await sendRequest('DELETE', `${landPath}/${first.id}`)
  expect(
    (await sendRequest('GET', `${farmPath}/tJyztFarming/${createdWork.id}`)).data,
  ).toMatchObject({
    dkIdsStr: '试验田乙',
    plantRecords: [{ dkIds: second.id }],
  })
  expect(await findPlot('试验田乙')).toMatchObject({ plantRecords: [{ name: '新稻' }] })
  // Deleting a planting only marks it as ended.
  await sendRequest('DELETE', `${farmPath}/tJyztPlantRecord/${createdPlanting.id}`)
  expect(await findPlot('试验田乙')).toMatchObject({ status: 0 })
  const trace = await sendRequest(
    'GET',
    `${farmPath}/tJyztPlantHarvest/getBackTrack?id=${createdHarvest.id}`,
  )
  expect(trace.data).toMatchObject({
    traceSource: { name: '新稻' },
    tdzyList: [{ zymc: '试验田乙' }],
  })

  await sendRequest('DELETE', `${landPath}/${second.id}`)
  expect(
    (await sendRequest('GET', `${farmPath}/tJyztPlantHarvest/getBackTrack?id=${createdHarvest.id}`))
      .code,
  ).toBe(500)
})

test('limits the planted area only if the areas of all plots are known', async () => {
  const sendRequest = await createClient()
  const addPlot = async (scmjm: string) => {
    const plot = { jyztid: entityId, zymc: '试验田', scmjm, KJWZ: drawing }
    return (await sendRequest<{ id: string }>('POST', `${landPath}/addTdzy`, plot)).data.id
  }
  const [measured, unmeasured] = [await addPlot('3'), await addPlot('约3亩')]
  const addPlanting = async (dkIds: string) => {
    const planting = { jyztId: entityId, name: '新稻', dkIds, plantArea: '4', classify: '' }
    return (await sendRequest('POST', `${farmPath}/tJyztPlantRecord`, planting)).code
  }
  expect(await addPlanting(measured)).toBe(206)
  expect(await addPlanting(`${measured},${unmeasured}`)).toBe(200)
})

test('choosing a document for a trace replaces the previous one of the same type', async () => {
  const sendRequest = await createClient()
  type Documents = { rows: { id: string; isOption: number }[] }
  const getListPath = (urlSegment: string) => `${farmPath}/${urlSegment}/list?jyztId=${entityId}`
  const trace = (await sendRequest<Documents>('GET', getListPath('tJyztTraceSource'))).data.rows[1]!
  const documentsPath = `${getListPath('tJyztDetection')}&type=3&traceSourceId=${trace.id}`
  const findAttachedIndexes = async () =>
    (await sendRequest<Documents>('GET', documentsPath)).data.rows.flatMap(({ isOption }, index) =>
      isOption ? [index] : [],
    )
  const { rows } = (await sendRequest<Documents>('GET', documentsPath)).data
  for (const index of [1, 0]) {
    const choice = { id: rows[index]!.id, traceSourceId: trace.id }
    await sendRequest('PUT', `${farmPath}/tJyztDetection/optionDetection`, choice)
    expect(await findAttachedIndexes()).toEqual([index])
  }
})

test('a sale takes its quantity from the remaining yield, also after a change, and a deletion returns it', async () => {
  const sendRequest = await createClient()
  type Product = { id: string; surplusProduction: number | '' }
  const productsPath = `/portal/api/admin/mh/tJyglJyzt/getCpByJyztid?jyztid=${entityId}`
  const findProduct = async (isWanted: (product: Product) => boolean) =>
    (await sendRequest<Product[]>('GET', productsPath)).data.find(isWanted)!
  const product = await findProduct(({ surplusProduction }) => Number(surplusProduction) > 100)
  const expectSold = async (quantity: number) =>
    expect((await findProduct(({ id }) => id === product.id)).surplusProduction).toBe(
      Number(product.surplusProduction) - quantity,
    )

  const salesPath = `${farmPath}/tJyztCpSales`
  const sale = { businessId: entityId, productId: product.id, salesNum: '30' }
  const { data } = await sendRequest<{ id: string }>('POST', salesPath, sale)
  await expectSold(30)
  await sendRequest('PUT', salesPath, { ...sale, id: data.id, salesNum: '20' })
  await expectSold(20)
  await sendRequest('PUT', salesPath, { ...sale, id: data.id, salesNum: '999999' })
  await expectSold(Number(product.surplusProduction))
  await sendRequest('DELETE', `${salesPath}/${data.id}`)
  await expectSold(0)

  const { data: soldRest } = await sendRequest<{ id: string }>('POST', salesPath, sale)
  await sendRequest('DELETE', `/portal/api/mh/tJyztCp/${product.id}`)
  const change = { ...sale, id: soldRest.id, amount: '50' }
  expect((await sendRequest('PUT', salesPath, change)).code).toBe(200)
  expect((await sendRequest('POST', salesPath, sale)).code).toBe(206)
})

test('a farmer cannot read or change the farm of another user', async () => {
  const sendRequest = await createClient('13800000002')
  for (const path of [
    `${landPath}/getListPageByJyztId?businessId=${entityId}`,
    `${farmPath}/tJyztFarm/farmView?businessId=${entityId}`,
  ])
    expect((await sendRequest('GET', path)).code).toBe(500)
  expect((await sendRequest('POST', `${farmPath}/tJyztSee`, { jyztId: entityId })).code).toBe(500)
  expect(
    (await sendRequest('GET', `${farmPath}/tJyztSee/list?jyztId=${entityId}`)).data,
  ).toMatchObject({
    total: 0,
  })
})
