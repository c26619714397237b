import { expect, test } from 'vitest'
import type { Planting } from '@/api/farm/plantingCalls'
import { classFields, classOfPlanting, methodFor, plantingFormOf } from './plantingRecord'

const rice = { classify: '0101/010101', classify1: '粮食', classify2: '水稻' }

test('a planting that is edited keeps what came with it, and shows days and texts', () => {
  const given = {
    ...rice,
    id: '1',
    jyztId: '6',
    name: '泰优390',
    dkIds: '3,4',
    dkIdsStr: '大田,秧田',
    plantStandard: '2',
    plantMethod: '8',
    dkTotalArea: 4.75,
    plantArea: 4,
    plantTime: '2024-03-05 00:00:00',
    preHarvestTime: '2024-07-01',
    estimatedOutput: 900,
  } satisfies Planting
  expect(plantingFormOf(given, '7')).toEqual({
    ...given,
    plantPlot: '大田,秧田',
    plantTime: '2024-03-05',
    estimatedOutput: '900',
    plantArea: '4',
  })
})

test('a new planting takes nothing of what opened the form', () => {
  const form = plantingFormOf({ type: 1 } as Partial<Planting>, '7')
  expect(form).toMatchObject({ jyztId: '7', plantStandard: '1', plantMethod: '7', plantArea: '' })
  expect(form).not.toHaveProperty('type')
})

test('a class goes to and fro as one text, also with its first level alone', () => {
  expect(classFields(classOfPlanting(rice))).toMatchObject({
    cpflText: '水稻',
    pz: '010101',
  })
  for (const classify of ['0101/010101', '0101'])
    expect(classFields(classOfPlanting({ classify })).classify).toBe(classify)
})

test('animals are raised; what is chosen afterwards changes nothing', () => {
  const named = (firstText: string) => classOfPlanting({ classify1: firstText })
  expect(methodFor(named('家禽类'), '7')).toBe('9')
  expect(methodFor(named('粮食'), '9')).toBe('9')
})

test('a first level alone may come as a number', () => {
  expect(classOfPlanting({ classify: 19, classify1: null })).toMatchObject({
    firstCode: '19',
    firstText: '',
  })
})
