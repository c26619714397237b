import { expect, test } from 'vitest'
import type { Registration } from '@/api/trading/biddingCalls'
import { getNextStep } from './projectNextStep'

const key = { id: '1', xmid: 'T1', jpid: '2', isBidding: true }
const getStep = (jpzt: string, bmrInfo: Registration) =>
  getNextStep({ jpzt, bmrInfo, xzqh: '43' }, key)

test('certified users can register; all others must be certified first', () => {
  expect(getStep('2', { jyztDTO: { shzt: 1 } })).toEqual({
    route: '/pages/biddingSystem/biddingList/application',
    query: { id: '1', jpid: '2', xmid: 'T1', xzqh: '43' },
  })
  expect(getStep('2', { jyztDTO: { shzt: '0' } })).toEqual({ certification: 'waiting' })
  expect(getStep('2', {})).toEqual({ certification: 'none' })
})

test('registered users can pay or see their progress, but only accepted ones can enter a running bidding', () => {
  expect(getStep('3', { id: '9', zt: 4 })).toEqual({ refusal: '您没有竞价资格！' })
  expect(getStep('3', { id: '9', zt: 5 })).toMatchObject({ query: { jpid: '2', xmid: 'T1' } })
  expect(getStep('2', { id: '9', zt: 4, xzqh: '4301' })).toEqual({
    route: '/pages/biddingSystem/biddingList/pay',
    query: { bmrid: '9', jpid: '2', xzqh: '4301' },
  })
  expect(getStep('2', { id: '9', zt: 1 })).toMatchObject({ query: { jpid: '2' } })
  expect(getStep('46', {})).toBeUndefined()
})
