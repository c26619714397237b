import { expect, test } from 'vitest'
import { descriptionOf, formatSoil, soilFieldsOf, soilPathOf, soilsAt } from './soilPath'

const series = { name: '红黄泥田', description: '保水保肥' }
const family = { name: '红黄泥', children: [series] }
const subgroup = { name: '潴育水稻土', children: [family] }
const tree = [{ name: '水稻土', children: [subgroup] }, { name: '红壤' }]
const completePath = ['水稻土', '潴育水稻土', '红黄泥', '红黄泥田']

test('stores a soil class in the fields of its kind and reads it back', () => {
  const fields = soilFieldsOf('pre', completePath)
  expect(fields).toMatchObject({ preSoilOrder: '水稻土', preSoilSeries: '红黄泥田' })
  expect(soilPathOf(fields, 'pre')).toEqual(completePath)
  expect(soilPathOf(fields, 'current')).toEqual([])
})

test('leaves out blank levels in the soil text', () => {
  const point = { currentSoilOrder: '水稻土', currentSubgroup: ' ', currentSoilSeries: '红黄泥田' }
  expect(formatSoil(soilPathOf(point, 'current'))).toBe('水稻土_红黄泥田')
})

test('offers the classes directly below the selected one, and none below an unknown name', () => {
  expect(soilsAt(tree, [], 0)).toBe(tree)
  expect(soilsAt(tree, completePath, 3)).toEqual([series])
  expect(soilsAt(tree, ['水稻土', '别的亚类'], 2)).toEqual([])
})

test('only a complete and known soil class has a description', () => {
  expect(descriptionOf(tree, completePath)).toBe('保水保肥')
  expect(descriptionOf(tree, completePath.slice(0, 3))).toBeUndefined()
  expect(descriptionOf([], completePath)).toBeUndefined()
})
