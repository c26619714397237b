import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { computed, ref } from 'vue'
import { identityCard, readNumber } from './returneePapers'
import { usePaperNumber } from './usePaperNumber'
import type { PhotoSlotState } from './usePhotoSlot'

vi.mock('./returneePapers', async (actual) => ({
  ...(await actual<object>()),
  readNumber: vi.fn(),
}))

const photo = { name: '', url: '', address: '', source: 'camera', file: new File([], '') } as const
const cardNumber = '43010819870914098X'

function mountPaperNumber() {
  const address = ref('')
  const place = { address, fresh: computed(() => !address.value) } as unknown as PhotoSlotState
  let paper!: ReturnType<typeof usePaperNumber>
  mount({
    setup() {
      paper = usePaperNumber(identityCard, place)
      return () => null
    },
  })
  return { ...paper, address }
}

test('keeps a number typed while the photo is being read', async () => {
  vi.mocked(readNumber).mockResolvedValue(cardNumber)
  const { number, read } = mountPaperNumber()
  const reading = read(photo)
  number.value = '43'
  await reading
  expect(number.value).toBe('43')
  await read(photo)
  expect(number.value).toBe(cardNumber)
})

test('reads the number after the upload if a network failure prevented it before', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  vi.mocked(readNumber).mockRejectedValueOnce(new Error('no network')).mockResolvedValue(cardNumber)
  const { number, read, address } = mountPaperNumber()
  await read(photo)
  expect(number.value).toBe('')
  address.value = 'card.jpg'
  await flushPromises()
  expect(number.value).toBe(cardNumber)
})
