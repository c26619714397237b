import { expect, test, vi } from 'vitest'
import { createApp, nextTick, ref, shallowRef } from 'vue'
import { storeDocument } from '@/api/client/upload'
import type { PickedFile } from '@/components/form/upload/useUploads'
import { useVouchers, type Vouchers } from './useVouchers'

vi.mock('@/api/client/upload', () => ({
  storeDocument: vi.fn(),
  toStoredDocument: (address: string) => ({ address, url: address }),
}))
vi.mock('@/components/form/upload/scaleDownPhoto', () => ({
  scaleDownPhoto: async (photo: PickedFile) => photo,
}))

test('removes a voucher that was not sent once the user can no longer pay: it would look submitted', async () => {
  vi.mocked(storeDocument).mockResolvedValue({ address: 'unsent.jpg', url: '' })
  const fees = shallowRef<object>()
  const canPay = ref(true)
  let vouchers!: Vouchers
  const app = createApp({ setup: () => ((vouchers = useVouchers(fees, canPay)), () => null) })
  app.mount(document.createElement('div'))
  const load = () => ((fees.value = { bzjpz: 'stored.jpg' }), nextTick())
  await load()
  vouchers.bzjpz.add({ file: { url: 'blob:1' } as PickedFile })
  await vi.waitFor(() => expect(vouchers.storedNames.bzjpz).toBe('stored.jpg,unsent.jpg'))
  await load()
  expect(vouchers.storedNames.bzjpz).toBe('stored.jpg,unsent.jpg')
  canPay.value = false
  await nextTick()
  expect(vouchers.storedNames.bzjpz).toBe('stored.jpg')
})
