import { expect, test } from 'vitest'
import type { Registration } from '@/api/trading/biddingCalls'
import { nextStep } from './projectNextStep'

const key = { id: '1', xmid: 'T1', jpid: '2', isBidding: true }
const step = (jpzt: string, bmrInfo: Registration) => nextStep({ jpzt, bmrInfo, xzqh: '43' }, key)

test('certified users can register; all others are certified first', () => {
  expect(step('2', { jyztDTO: { shzt: 1 } })).toEqual({
    route: '/pages/biddingSystem/biddingList/application',
    query: { id: '1', jpid: '2', xmid: 'T1', xzqh: '43' },
  })
  expect(step('2', { jyztDTO: { shzt: '0' } })).toEqual({ certification: 'waiting' })
  expect(step('2', {})).toEqual({ certification: 'none' })
})

test('only confirmed bidders enter the hall; registered users can always see their status', () => {
  expect(step('3', { id: '9', zt: 4 })).toEqual({ refusal: '您没有竞价资格！' })
  expect(step('3', { id: '9', zt: 5 })).toMatchObject({ query: { jpid: '2', xmid: 'T1' } })
  expect(step('2', { id: '9', zt: 4, xzqh: '4301' })).toEqual({
    route: '/pages/biddingSystem/biddingList/pay',
    query: { bmrid: '9', jpid: '2', xzqh: '4301' },
  })
  expect(step('2', { id: '9', zt: 1 })).toMatchObject({ query: { jpid: '2' } })
  expect(step('46', {})).toBeUndefined()
})
