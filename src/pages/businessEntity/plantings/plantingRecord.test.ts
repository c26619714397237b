import { expect, test } from 'vitest'
import type { Planting } from '@/api/farm/plantingCalls'
import {
  createMethodChooser,
  plantingFormOf,
  productClassOf,
  toClassFields,
} from './plantingRecord'

const rice = { classify: '0101/010101', classify1: '粮食', classify2: '水稻' }

test('editing a planting keeps all fields, and converts the times and numbers that the form shows', () => {
  const storedPlanting = {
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
  expect(plantingFormOf(storedPlanting)).toEqual({
    ...storedPlanting,
    plantPlot: '大田,秧田',
    plantTime: '2024-03-05',
    estimatedOutput: '900',
    plantArea: '4',
  })
})

test('a new planting ignores the `type` passed to the form', () => {
  const form = plantingFormOf({ type: 1 } as Partial<Planting>)
  expect(form).toMatchObject({ plantStandard: '1', plantMethod: '7', plantArea: '' })
  expect(form).not.toHaveProperty('type')
})

test('converts the class fields of a record to a product class and back, even without a second level', () => {
  expect(toClassFields(productClassOf(rice))).toMatchObject({
    cpflText: '水稻',
    pz: '010101',
  })
  for (const classify of ['0101/010101', '0101'])
    expect(toClassFields(productClassOf({ classify })).classify).toBe(classify)
})

test.each([
  { classes: ['粮食', '蔬菜'], initialMethod: '9', method: '9' },
  { classes: ['粮食', '家禽类'], initialMethod: '8', method: '9' },
  { classes: ['粮食', '家禽类', '家畜类', '粮食'], initialMethod: '8', method: '8' },
  { classes: ['家禽类', '粮食'], initialMethod: '9', method: '7' },
  { classes: ['家禽类', '水产品'], initialMethod: '9', method: '9' },
])(
  'choosing the classes $classes one after the other changes the planting method from $initialMethod to $method',
  ({ classes, initialMethod, method }) => {
    const chooseMethod = createMethodChooser()
    const chosenClasses = classes.map((classify1) => productClassOf({ classify1 }))
    const lastMethod = chosenClasses
      .slice(1)
      .reduce(
        (current, next, index) => chooseMethod(next, chosenClasses[index]!, current),
        initialMethod,
      )
    expect(lastMethod).toBe(method)
  },
)

test('accepts a number as the code of a product class that has only a first level', () => {
  expect(productClassOf({ classify: 19, classify1: null })).toMatchObject({
    firstCode: '19',
    firstText: '',
  })
})
