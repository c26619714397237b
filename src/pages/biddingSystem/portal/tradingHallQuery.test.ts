import { expect, test } from 'vitest'
import { withRowsFirst } from './portalBiddingTabs'
import {
  biddingStates,
  initialQueries,
  queriesAfterSwitch,
  varietyFilter,
  varietyTree,
} from './tradingHallQuery'

test('switching tabs keeps only the variety of each list', () => {
  const start = initialQueries('7')
  expect(start.biddings).toMatchObject({ orderLx: 2, orderRole: 2, jypz: '7' })
  const changedQueries = {
    listings: { ...start.listings, xzzt: '2,6', twolx: '71', timeOrder: '1' },
    biddings: { ...start.biddings, jypz: '8', jpzt: '3' },
  }
  expect(queriesAfterSwitch(changedQueries)).toEqual({
    listings: start.listings,
    biddings: { ...start.biddings, jypz: '8', orderLx: 1 },
  })
})

test('"全部" of a variety filters by the variety alone', () => {
  const forest = { id: '7', dictCode: '', label: '林权' }
  const bamboo = { id: '71', dictCode: '', label: '竹林', parentId: '7' }
  const [whole, first] = varietyTree([{ ...forest, children: [bamboo] }])
  expect(whole?.children?.map(varietyFilter)).toEqual([{ jypz: '', twolx: '' }])
  expect(first?.children?.map(varietyFilter)).toEqual([
    { jypz: '7', twolx: '' },
    { jypz: '7', twolx: '71' },
  ])
  expect(varietyTree([])).toEqual([])
})

test('offers the most common states if the dictionary is missing', () => {
  expect(biddingStates([])).toHaveLength(6)
  const entry = { id: '9', dictCode: '47', label: '流标' }
  expect(biddingStates([entry])[1]).toEqual({
    value: '9',
    text: '流标',
    searchParams: { jpzt: '47' },
  })
})

test('states with biddings come first, otherwise the order is kept', () => {
  expect(withRowsFirst(['报名中', '竞价中', '已结束', '等待竞价'], [0, 0, 5, 1])).toEqual([
    '已结束',
    '等待竞价',
    '报名中',
    '竞价中',
  ])
})
