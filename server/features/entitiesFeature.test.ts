import { expect, test } from 'vitest'
import { wgs84ToGcj02 } from '../../src/utils/coordinates'
import { createToken, personByPhone } from '../core/people'
import { createPlatform } from '../core/platform'
import { addCollectRoutes } from './collectsFeature'
import { addEntityPageRoutes } from './entitiesFeature'
import { addEntityOwnerRoutes } from './entityOwnersFeature'
import { addEntityAssetRoutes } from './entityRecordsFeature'
import { addMapMarkerRoutes } from './mapMarksFeature'

type Row = Record<string, string>
const entityPath = '/portal/api/mh/tJyglJyzt'
const businessId = '1760000000000000003'

test('a farm moved by its owner has the new position on its page, in the list and on the map', async () => {
  const platform = await createPlatform([
    addEntityPageRoutes,
    addEntityOwnerRoutes,
    addMapMarkerRoutes,
  ])
  const headers = { authorization: `Bearer ${createToken(personByPhone('13800000003')!)}` }
  const sendRequest = async <Data>(
    method: 'GET' | 'POST' | 'PUT',
    url: string,
    payload?: object,
  ) => {
    const reply = await platform.inject({ method, url, payload, headers })
    return reply.json<{ code: number; data: Data }>().data
  }
  const [jd, wd] = wgs84ToGcj02(112.6, 28.4).map((degrees) => degrees.toFixed(6))
  const homepage = await sendRequest<Row>(
    'GET',
    `${entityPath}/businessHomepage?businessId=${businessId}`,
  )
  const movedHomepage = { ...homepage, address: '枫坪村口', jd, wd }
  await sendRequest('PUT', `${entityPath}/editHomepageInfo?businessId=${businessId}`, movedHomepage)

  const page = await sendRequest<Row>('GET', `${entityPath}/businessInfo?businessId=${businessId}`)
  expect(page).toMatchObject({ address: '枫坪村口', jd, wd })

  const view = {
    range: [
      [112.599, 28.401],
      [112.601, 28.399],
    ],
  }
  const markers = await sendRequest<{ rows: Row[] }>(
    'POST',
    `${entityPath}/getBusinessMapIcon`,
    view,
  )
  expect(markers.rows.map(({ id }) => id)).toEqual([businessId])

  const positionQuery = `jd=${jd}&wd=${wd}`
  const nearbyEntities = await sendRequest<{ rows: Row[] }>(
    'GET',
    `${entityPath}/getListByXz?distance=1公里&${positionQuery}`,
  )
  expect(nearbyEntities.rows.map(({ id }) => id)).toEqual([businessId])
  const nearbyMarkers = await sendRequest<{ total: number }>(
    'GET',
    `${entityPath}/nearbyBusinessMapIcon?${positionQuery}`,
  )
  expect(nearbyMarkers.total).toBeGreaterThan(0)
})

test('a search near the location of a post finds it without a login', async () => {
  const platform = await createPlatform([addEntityPageRoutes, addEntityAssetRoutes])
  const headers = { authorization: `Bearer ${createToken(personByPhone('13800000003')!)}` }
  const [jd, wd] = wgs84ToGcj02(112.6, 28.4)
  const post = { jyztid: businessId, bt: '收羊粪', supplyOrDemand: 1, dz: '枫坪村仓库', jd, wd }
  await platform.inject({ method: 'POST', url: '/portal/api/tJyztWzxq', payload: post, headers })
  const reply = await platform.inject(
    `${entityPath}/productionNeeds?productionNeedsType=wz&distance=1&jd=${jd}&wd=${wd}`,
  )
  const { rows } = reply.json<{ data: { rows: Row[] } }>().data
  expect(rows).toMatchObject([{ bt: '收羊粪', address: '枫坪村仓库', businessId }])
})

test('stores a favourite for the logged-in user, even if the request contains another user id', async () => {
  const platform = await createPlatform([addCollectRoutes])
  const collectPath = '/portal/api/app/tJyztCollect'
  const favourite = { serviceId: '1870000000000000001', serviceType: 'product' }
  const requestFavourite = async (
    phone: string | undefined,
    method: 'GET' | 'POST',
    url: string,
  ) => {
    const token = phone && createToken(personByPhone(phone)!)
    const reply = await platform.inject({
      method,
      url,
      headers: token ? { authorization: `Bearer ${token}` } : {},
      ...(method === 'POST'
        ? { payload: { ...favourite, userId: 'somebody' } }
        : { query: favourite }),
    })
    return reply.json<{ code: number; data: unknown }>()
  }
  expect(await requestFavourite(undefined, 'POST', collectPath)).toMatchObject({ code: 401 })
  expect(await requestFavourite('13800000001', 'POST', collectPath)).toMatchObject({ data: true })
  expect(await requestFavourite('13800000001', 'GET', `${collectPath}/isCollect`)).toMatchObject({
    data: true,
  })
  expect(await requestFavourite('13800000002', 'GET', `${collectPath}/isCollect`)).toMatchObject({
    data: false,
  })
  await requestFavourite('13800000001', 'GET', `${collectPath}/cancelCollection`)
  expect(await requestFavourite('13800000001', 'GET', `${collectPath}/isCollect`)).toMatchObject({
    data: false,
  })
})
