import { mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { FileRefusedError, type StoredFile } from '@/api/client/upload'
import { createRefusal, savedOutcome } from '@/app/outcome'
import { usePhotoSlot } from './usePhotoSlot'

interface PendingUpload {
  resolve: (stored: StoredFile) => void
  reject: (cause: Error) => void
}
const pendingUploads = vi.hoisted((): PendingUpload[] => [])
vi.mock('@/api/client/upload', () => ({
  FileRefusedError: class extends Error {},
  storeEntityFile: () => new Promise((resolve, reject) => pendingUploads.push({ resolve, reject })),
}))

beforeEach(() => {
  pendingUploads.length = 0
  vi.spyOn(console, 'warn').mockReturnValue()
})

const photo = (name: string) => ({
  name,
  url: name,
  address: name,
  source: 'camera' as const,
  file: new File([], name),
})
const flushTasks = () => new Promise((resolve) => setTimeout(resolve))
const completeUpload = (url: string) => pendingUploads.at(-1)?.resolve({ address: url, url })

function mountSlot() {
  let place!: ReturnType<typeof usePhotoSlot>
  mount({
    setup() {
      place = usePhotoSlot('old.jpg')
      return () => null
    },
  })
  return place
}

test('keeps only the last chosen photo, and leaving waits for its upload', async () => {
  const place = mountSlot()
  for (const name of ['first', 'second']) {
    place.take(photo(name))
    await flushTasks()
  }
  const arrived = place.arrived()
  expect(place.address.value).toBe('old.jpg')
  completeUpload('second.jpg')
  expect(await arrived).toBe(savedOutcome)
  pendingUploads[0]?.resolve({ address: 'first.jpg', url: 'first.jpg' })
  await flushTasks()
  expect(place.address.value).toBe('second.jpg')
})

test('an upload interrupted by a network failure resumes when the device is online', async () => {
  const place = mountSlot()
  place.take(photo('card'))
  await flushTasks()
  const arrived = place.arrived()
  pendingUploads[0]?.reject(new Error('no network'))
  expect(await arrived).toEqual(createRefusal('有文件上传失败，请点这里重试或删除'))
  dispatchEvent(new Event('online'))
  await flushTasks()
  completeUpload('card.jpg')
  expect(await place.arrived()).toBe(savedOutcome)
  expect(place.address.value).toBe('card.jpg')
})

test('a refused photo shows the reason, keeps the earlier photo and does not block leaving', async () => {
  const place = mountSlot()
  place.take(photo('card'))
  await flushTasks()
  const arrived = place.arrived()
  pendingUploads[0]?.reject(new FileRefusedError('图片不清晰'))
  expect(await arrived).toMatchObject({ isShown: true })
  expect([place.refusal.value, place.address.value]).toEqual(['图片不清晰', 'old.jpg'])
  expect(await place.arrived()).toBe(savedOutcome)
})
