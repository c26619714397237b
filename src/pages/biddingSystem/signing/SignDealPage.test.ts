import { shallowMount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { getBidding } from '@/api/trading/biddingCalls'
import type { Outcome } from '@/app/outcome'
import SignDealPage from './SignDealPage.vue'
import SigningForm from './SigningForm.vue'

vi.mock('@/api/client/upload', () => ({ storeDocument: async () => ({ address: 'own.png' }) }))
vi.mock('@/api/trading/biddingCalls', () => ({
  getBidding: vi.fn(),
  signDeal: async () => ({ code: 500, msg: '只有竞得人可以签署成交申请书' }),
}))
vi.mock('@/api/trading/tradingProjectCalls', () => ({
  getProjectNotice: async () => ({ code: 200, data: null }),
}))

test.each([
  ['own.png', 200],
  ['winner.png', 500],
])(
  'a refused signature counts as stored only if the bidding contains it: with %s, the code is %d',
  async (cjqrs, code) => {
    vi.mocked(getBidding).mockResolvedValue({ code: 200, data: { isCjqrs: '1', cjqrs } } as never)
    const form = shallowMount(SignDealPage, { props: { jpid: '7' } }).getComponent(SigningForm)
    const submitSignature = form.props('submitSignature') as (file: File) => Promise<Outcome>
    expect(await submitSignature(new File([], 'signature.png'))).toMatchObject({ code })
  },
)
