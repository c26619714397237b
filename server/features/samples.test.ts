import { beforeAll, expect, test } from 'vitest'
import type { Platform } from '../core/platform'
import { createFullPlatform } from './allFeatures'

let platform: Platform
beforeAll(async () => {
  platform = await createFullPlatform()
})

type Row = Record<string, string>
type Method = 'GET' | 'POST'

async function sendRequest<Data>(method: Method, url: string, payload?: object) {
  const reply = await platform.inject({ method, url, payload })
  return reply.json<{ code: number; data: Data }>().data
}

const entityPath = '/portal/api/mh/tJyglJyzt'

test.each<[string, Method, string, (row: Row) => Promise<Row>, string, string]>([
  [
    'snapshots',
    'POST',
    '/brenu/api/tClapInfo/selectByNextLevel?',
    ({ id: clapId }) => sendRequest('POST', '/brenu/api/tClapInfo/getClapDetail', { clapId }),
    'name',
    'name',
  ],
  [
    'entities',
    'GET',
    `${entityPath}/getListByXz?`,
    ({ id }) => sendRequest('GET', `${entityPath}/businessInfo?businessId=${id}`),
    'jyztmc',
    'businessName',
  ],
  [
    'products',
    'GET',
    '/portal/api/mh/tJyztCp/selectGoodProduct?',
    ({ productId }) => sendRequest('GET', `${entityPath}/productDetail?productId=${productId}`),
    'productName',
    'productName',
  ],
  [
    'material posts',
    'GET',
    `${entityPath}/productionNeeds?productionNeedsType=wz&`,
    ({ suppliesId }) =>
      sendRequest('GET', `${entityPath}/getProduceNeedDetail?id=${suppliesId}&type=wz`),
    'bt',
    'title',
  ],
  [
    'labour posts',
    'GET',
    `${entityPath}/productionNeeds?productionNeedsType=lw&`,
    ({ laborId }) => sendRequest('GET', `${entityPath}/getProduceNeedDetail?id=${laborId}&type=lw`),
    'bt',
    'title',
  ],
])(
  'the list of %s has a full second page, and its first row matches the detail record',
  async (_, method, listUrl, loadDetail, listField, detailField) => {
    const { rows } = await sendRequest<{ rows: Row[] }>(
      method,
      `${listUrl}pageNum=2&page=2&pageSize=10`,
    )
    expect(rows).toHaveLength(10)
    expect((await loadDetail(rows[0]!))[detailField]).toBe(rows[0]![listField])
  },
)

test('a snapshot has the same data on the map and in the list', async () => {
  const [marker] = (
    await sendRequest<{ rows: Row[] }>('POST', '/brenu/api/tClapInfo/selectByNameIconNoLogin', {})
  ).rows
  const list = await sendRequest<{ rows: Row[] }>(
    'POST',
    '/brenu/api/tClapInfo/selectByNextLevel',
    {
      name: marker?.name,
    },
  )
  expect(list.rows).toContainEqual(marker)
})
