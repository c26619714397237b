import { expect, test, vi } from 'vitest'
import { getVillagePlans } from '@/api/village/villageLayerCalls'
import { drawingsOf, kindsOf, layers, toListingShape } from './villageMapLayers'

vi.mock('@/api/village/villageLayerCalls', { spy: true })

const createEntry = (dictCode: string, dictDesc: string) => ({
  id: dictCode,
  label: dictCode,
  value: `v${dictCode}`,
  dictCode,
  dictDesc,
})

test('draws a plan in the colour of its kind, which is the second code in its `type`', async () => {
  const rows = [
    { id: '1', name: '机耕道', type: 'dljtgh02,dljtgh,', mapData: '{}' },
    { id: '2', name: '没有画', type: 'dljtgh01,dljtgh,', mapData: null },
  ]
  vi.mocked(getVillagePlans).mockResolvedValue({ code: 200, msg: '', data: rows })
  const { data } = await layers.plans.load({ id: '9', dictCode: '43' }, 'dljtgh')
  const kinds = kindsOf('plans', [createEntry('tdlygh', ''), createEntry('dljtgh', '#7F8C8D&道路')])
  expect(kinds.map(({ colour }) => colour)).toEqual(['#BEA01A', '#7F8C8D'])
  expect(drawingsOf('plans', data, kinds)).toMatchObject([
    { label: '机耕道', shape: '{}', colour: '#7F8C8D', item: { id: '1', row: rows[0] } },
  ])
})

test('takes the code of a listing kind from `value`, and gives all homestays the same colour', () => {
  expect(kindsOf('listings', [createEntry('01', '')])[0]?.value).toBe('v01')
  const homestay = { id: '1', title: '小院', kind: '', shape: '{}', row: {} }
  expect(drawingsOf('homestays', [homestay], [])[0]?.colour).toBe('#67B2FF')
})

test.each([
  [
    '28.1:112.9;28.2:113.0;28.2:112.9;',
    [
      [
        [112.9, 28.1],
        [113, 28.2],
        [112.9, 28.2],
      ],
    ],
  ],
  [
    '28.1:112.9;;28.2:113,1:2',
    [
      [
        [112.9, 28.1],
        [113, 28.2],
      ],
      [[2, 1]],
    ],
  ],
])('converts the listing border %s to GeoJSON', (border, rings) => {
  const { features } = JSON.parse(toListingShape(border)) as {
    features: { geometry: { coordinates: unknown[] } }[]
  }
  expect(features.map(({ geometry }) => geometry.coordinates[0])).toEqual(rings)
})

test.each(['', null, ';'])('returns an empty shape for the border %j', (border) =>
  expect(toListingShape(border)).toBe(''),
)
