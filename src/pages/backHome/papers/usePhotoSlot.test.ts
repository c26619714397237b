/*
 * Tests the photo slot against uploads that each test settles by hand. The mocked
 * `storeEntityFile` stores the resolve and reject functions of each call in `pendingUploads`, in
 * the order of the calls. This lets a test finish uploads late, out of order or with an error, and
 * compare `photoUrl` with the outcome of `waitForUpload`.
 */
import { mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { FileRefusedError, type StoredFile } from '@/api/client/upload'
import { createRefusal, savedOutcome } from '@/app/outcome'
import { usePhotoSlot } from './usePhotoSlot'

interface PendingUpload {
  resolve: (stored: StoredFile) => void
  reject: (cause: Error) => void
}
/**
 * Vitest moves `vi.mock` above the imports, so the array its factory uses is hoisted as well.
 */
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
/**
 * A timer runs after the queued microtasks, so promise chains that are ready to continue have done
 * so.
 */
const flushTasks = () => new Promise((resolve) => setTimeout(resolve))
const completeUpload = (url: string) => pendingUploads.at(-1)?.resolve({ address: url, url })

function mountSlot() {
  let slot!: ReturnType<typeof usePhotoSlot>
  mount({
    setup() {
      slot = usePhotoSlot('old.jpg')
      return () => null
    },
  })
  return slot
}

test('keeps only the last chosen photo, and waits for its upload before the form is saved', async () => {
  const slot = mountSlot()
  for (const name of ['first', 'second']) {
    slot.uploadPhoto(photo(name))
    await flushTasks()
  }
  const uploadOutcome = slot.waitForUpload()
  // The stored photo stays until the new one has been uploaded.
  expect(slot.photoUrl.value).toBe('old.jpg')
  completeUpload('second.jpg')
  expect(await uploadOutcome).toBe(savedOutcome)
  // The first upload answers last, but its tile was removed when the second photo was chosen, so
  // the result has no effect.
  pendingUploads[0]?.resolve({ address: 'first.jpg', url: 'first.jpg' })
  await flushTasks()
  expect(slot.photoUrl.value).toBe('second.jpg')
})

test('retries an upload that failed without a network when the device is online again', async () => {
  const slot = mountSlot()
  slot.uploadPhoto(photo('card'))
  await flushTasks()
  const uploadOutcome = slot.waitForUpload()
  pendingUploads[0]?.reject(new Error('no network'))
  expect(await uploadOutcome).toEqual(createRefusal('有文件上传失败，请重试或删除'))
  dispatchEvent(new Event('online'))
  await flushTasks()
  // The retry has added a new entry, and `completeUpload` settles the last one.
  completeUpload('card.jpg')
  expect(await slot.waitForUpload()).toBe(savedOutcome)
  expect(slot.photoUrl.value).toBe('card.jpg')
})

test('if the server refuses a photo, shows the reason and keeps the earlier photo, which can be saved', async () => {
  const slot = mountSlot()
  slot.uploadPhoto(photo('card'))
  await flushTasks()
  // Waiting has to start before the rejection, because `waitForUpload` reports a refusal only if
  // an upload was pending when it was called. The later call therefore returns `savedOutcome`.
  const uploadOutcome = slot.waitForUpload()
  pendingUploads[0]?.reject(new FileRefusedError('图片不清晰'))
  expect(await uploadOutcome).toMatchObject({ isShown: true })
  expect([slot.refusal.value, slot.photoUrl.value]).toEqual(['图片不清晰', 'old.jpg'])
  expect(await slot.waitForUpload()).toBe(savedOutcome)
})
