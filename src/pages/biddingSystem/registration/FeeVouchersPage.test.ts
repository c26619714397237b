import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { request } from '@/api/client/request'
import FeeVouchersPage from './FeeVouchersPage.vue'

vi.mock('@/api/client/serverClock', () => ({ serverNow: Date.now, readServerClock: vi.fn() }))
vi.mock(import('@/api/client/request'), async (original) => ({
  ...(await original()),
  request: vi.fn(),
}))

async function submitPayment(bidding: object) {
  setActivePinia(createPinia())
  const records = {
    getFyInfo: { sfjnbzj: '1', bzjpz: 'first.jpg' },
    getJpglInfo: { ...bidding, bmrInfo: { id: '9', zt: 4 } },
  }
  vi.mocked(request).mockReset()
  vi.mocked(request).mockImplementation(async (path = '') => {
    const data = Object.entries(records).find(([name]) => path.includes(name))?.[1] ?? null
    return { code: 200, msg: '', data }
  })
  const page = mount(FeeVouchersPage, { props: { bmrid: '9', jpid: '7', xzqh: '43' } })
  await flushPromises()
  await page.find('form').trigger('submit')
  await flushPromises()
  return vi.mocked(request).mock.calls.find(([path]) => path?.includes('bmfyUpload'))?.[1]
}

test('a payment keeps the vouchers of earlier ones, and is possible only before the bidding starts', async () => {
  expect(await submitPayment({ jpzt: '2' })).toMatchObject({ bzjpz: 'first.jpg' })
  expect(await submitPayment({ jpzt: '45', jpqssjj: '2999-01-01' })).toBeDefined()
  expect(await submitPayment({ jpzt: '45', jpqssjj: '2020-01-01' })).toBeUndefined()
  expect(await submitPayment({ jpzt: '31' })).toBeUndefined()
})
