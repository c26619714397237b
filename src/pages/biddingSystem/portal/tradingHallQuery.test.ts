import { expect, test } from 'vitest'
import { moveTabsWithRowsFirst } from './portalBiddingTabs'
import {
  buildVarietyTree,
  createInitialQueries,
  findSelectedVariety,
  getBiddingStateOptions,
  getVarietyParams,
  resetQueries,
} from './tradingHallQuery'

test('a change of tab resets the queries, except for the variety in each', () => {
  const initialQueries = createInitialQueries('7')
  expect(initialQueries.biddings).toMatchObject({ orderLx: 2, orderRole: 2, jypz: '7' })
  const changedQueries = {
    listings: { ...initialQueries.listings, xzzt: '2,6', twolx: '71', timeOrder: '1' },
    biddings: { ...initialQueries.biddings, jypz: '8', jpzt: '3' },
  }
  expect(resetQueries(changedQueries)).toEqual({
    listings: initialQueries.listings,
    biddings: { ...initialQueries.biddings, jypz: '8', orderLx: 1 },
  })
})

test('each variety has an option "全部", which filters by the variety alone, and is named after it', () => {
  const forest = { id: '7', dictCode: '', label: '林权' }
  const bamboo = { id: '71', dictCode: '', label: '竹林', parentId: '7' }
  const tree = buildVarietyTree([{ ...forest, children: [bamboo] }])
  const [allVarieties, firstVariety] = tree
  expect(allVarieties?.children?.map(getVarietyParams)).toEqual([{ jypz: '', twolx: '' }])
  expect(firstVariety?.children?.map(getVarietyParams)).toEqual([
    { jypz: '7', twolx: '' },
    { jypz: '7', twolx: '71' },
  ])
  const filters = [{}, { jypz: '7' }, { jypz: '7', twolx: '71' }]
  expect(filters.map((filter) => findSelectedVariety(tree, filter).name)).toEqual([
    undefined,
    '林权',
    '竹林',
  ])
  expect(buildVarietyTree([])).toEqual([])
})

test('offers the states of the dictionary, or the most common ones if it is empty', () => {
  expect(getBiddingStateOptions([])).toHaveLength(6)
  const entry = { id: '9', dictCode: '47', label: '流标' }
  expect(getBiddingStateOptions([entry])[1]).toEqual({
    value: '9',
    text: '流标',
    searchParams: { jpzt: '47' },
  })
})

test('moves tabs with biddings to the front and otherwise keeps the order', () => {
  expect(moveTabsWithRowsFirst(['报名中', '竞价中', '已结束', '等待竞价'], [0, 0, 5, 1])).toEqual([
    '已结束',
    '等待竞价',
    '报名中',
    '竞价中',
  ])
})
