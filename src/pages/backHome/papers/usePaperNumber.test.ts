/*
 * Tests how `usePaperNumber` combines a number read from a photo with what the user types, and
 * when it repeats a failed reading. Only `readNumber` is mocked; the other exports of its module
 * stay real.
 */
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
  // One ref drives the whole fake slot: setting `photoUrl` ends the pending state and also
  // triggers the watcher that reads again.
  const photoUrl = ref('')
  const photoSlot = {
    photoUrl,
    pendingPhoto: computed(() => !photoUrl.value),
  } as unknown as PhotoSlotState
  let paperNumber!: ReturnType<typeof usePaperNumber>
  // The composable registers `onUnmounted`, so it has to run in the setup of a component.
  mount({
    setup() {
      paperNumber = usePaperNumber(identityCard, photoSlot)
      return () => null
    },
  })
  return { ...paperNumber, photoUrl }
}

test('keeps a number typed while the photo is being read', async () => {
  vi.mocked(readNumber).mockResolvedValue(cardNumber)
  const { number, startReading } = mountPaperNumber()
  const reading = startReading(photo)
  number.value = '43'
  await reading
  expect(number.value).toBe('43')
  // Nothing is typed during this second reading, so its result replaces "43".
  await startReading(photo)
  expect(number.value).toBe(cardNumber)
})

test('if reading the number fails without a network, reads it again after the photo has been uploaded', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  vi.mocked(readNumber).mockRejectedValueOnce(new Error('no network')).mockResolvedValue(cardNumber)
  const { number, startReading, photoUrl } = mountPaperNumber()
  // The photo is still pending after the failure, so it is remembered for another reading.
  await startReading(photo)
  expect(number.value).toBe('')
  photoUrl.value = 'card.jpg'
  await flushPromises()
  expect(number.value).toBe(cardNumber)
})
