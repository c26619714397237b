import { expect, test } from 'vitest'
import type { Planting } from '@/api/farm/plantingCalls'
import { classFields, classOfPlanting, methodFor, plantingFormOf } from './plantingRecord'

const rice = { classify: '0101/010101', classify1: '粮食', classify2: '水稻' }

test('editing a planting keeps all fields and converts times and numbers for the form', () => {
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

test('a new planting ignores the parameters that opened the form', () => {
  const form = plantingFormOf({ type: 1 } as Partial<Planting>, '7')
  expect(form).toMatchObject({ jyztId: '7', plantStandard: '1', plantMethod: '7', plantArea: '' })
  expect(form).not.toHaveProperty('type')
})

test('converts a class to one string and back, even with only its first level', () => {
  expect(classFields(classOfPlanting(rice))).toMatchObject({
    cpflText: '水稻',
    pz: '010101',
  })
  for (const classify of ['0101/010101', '0101'])
    expect(classFields(classOfPlanting({ classify })).classify).toBe(classify)
})

test('selects the livestock method for animals; other classes keep the current method', () => {
  const named = (firstText: string) => classOfPlanting({ classify1: firstText })
  expect(methodFor(named('家禽类'), '7')).toBe('9')
  expect(methodFor(named('粮食'), '9')).toBe('9')
})

test('accepts a number as the code of a class with only a first level', () => {
  expect(classOfPlanting({ classify: 19, classify1: null })).toMatchObject({
    firstCode: '19',
    firstText: '',
  })
})
