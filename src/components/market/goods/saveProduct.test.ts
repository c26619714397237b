import { expect, test, vi } from 'vitest'
import { getEntityProduct, type Product, updateProduct } from '@/api/market/entityProductCalls'
import { saveProduct } from './saveProduct'

vi.mock('@/api/market/entityProductCalls')

test.each([
  { change: 'leaves', surplusProduction: '300', sentSurplus: '250' },
  { change: 'changes', surplusProduction: '100', sentSurplus: '100' },
])(
  'after a sale of 50 jin, a form that $change the remaining yield of 300 jin sends $sentSurplus',
  async ({ surplusProduction, sentSurplus }) => {
    const storedProduct = { surplusProduction: 250 } as Product
    vi.mocked(getEntityProduct).mockResolvedValue({ code: 200, msg: '', data: storedProduct })
    await saveProduct({ id: '7', surplusProduction } as Product, '300')
    expect(updateProduct).toHaveBeenLastCalledWith({ id: '7', surplusProduction: sentSurplus })
  },
)

test('saves nothing if the remaining yield can’t be read, because the form’s may be outdated', async () => {
  const refusal = { code: 500, msg: '系统繁忙', data: null }
  vi.mocked(getEntityProduct).mockResolvedValue(refusal)
  vi.mocked(updateProduct).mockClear()
  expect(await saveProduct({ id: '7', surplusProduction: '300' } as Product, '300')).toBe(refusal)
  expect(updateProduct).not.toHaveBeenCalled()
})
