import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { usePhotoSlot } from './usePhotoSlot'

type Answer = { resolve: (stored: { url: string }) => void; reject: (cause: Error) => void }
const answers = vi.hoisted((): Answer[] => [])
vi.mock('@/api/client/upload', () => ({
  FileRefused: class extends Error {},
  storeEntityFile: () =>
    new Promise((resolve, reject) => answers.push({ resolve, reject } as Answer)),
}))

const photo = new File([], 'card.jpg')

test('only the photo chosen last takes the place, and leaving waits for it', async () => {
  const place = effectScope().run(() => usePhotoSlot('old.jpg'))!
  void place.take(photo)
  void place.take(photo)
  const arrived = place.arrived()
  answers[1]?.resolve({ url: 'second.jpg' })
  expect(await arrived).toBe(true)
  answers[0]?.resolve({ url: 'first.jpg' })
  await Promise.resolve()
  expect(place.address.value).toBe('second.jpg')
})

test('a failed photo leaves the earlier one, is told, and holds nobody for ever', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const place = effectScope().run(() => usePhotoSlot('old.jpg'))!
  void place.take(photo)
  const arrived = place.arrived()
  answers.at(-1)?.reject(new Error('no network'))
  expect(await arrived).toBe(false)
  expect(place.fault.value).toBe('照片上传失败，请重新选择')
  expect(place.address.value).toBe('old.jpg')
  expect(await place.arrived()).toBe(true)
})
