import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { FileRefusedError, type StoredFile } from '@/api/client/upload'
import { currentToast, dialogs } from '@/app/messages'
import { type PickedFile, useUploads } from './useUploads'

interface Transfer {
  file: File
  signal?: AbortSignal
  onProgress?: (progress: number) => void
  resolve: (stored: StoredFile) => void
  reject: (reason: Error) => void
}

let transfers: Transfer[] = []
let unmountPage = () => {}
beforeEach(() => {
  transfers = []
  vi.spyOn(console, 'warn').mockReturnValue()
})
afterEach(() => unmountPage())

/** Mock upload, which stays pending until the test calls `resolve` or `reject`. */
const uploadFile = (file: File, uploadControl: Partial<Transfer> = {}) =>
  new Promise<StoredFile>((resolve, reject) => {
    uploadControl.signal?.addEventListener('abort', () => reject(new Error('aborted')))
    transfers.push({ ...uploadControl, file, resolve, reject })
  })

function mountUploads(options = {}) {
  let uploads!: ReturnType<typeof useUploads>
  const page = mount({
    setup() {
      uploads = useUploads(uploadFile, options)
      return () => null
    },
  })
  unmountPage = () => page.unmount()
  return uploads
}

const createPickedFiles = (...names: string[]): PickedFile[] =>
  names.map((name) => ({
    name,
    address: name,
    url: name,
    source: 'album',
    file: new File(['x'], name),
  }))

const createStoredFile = (address: string) => ({ address, url: `/files/${address}` })
const flushTasks = () => new Promise((resolve) => setTimeout(resolve))
const getSentNames = () => transfers.map(({ file }) => file.name)
const getStates = ({ tiles }: ReturnType<typeof useUploads>) => tiles.map(({ status }) => status)

test('by default, files upload one at a time; their URLs keep the displayed order', async () => {
  const photos = mountUploads()
  photos.load(['old;'])
  photos.add({ file: createPickedFiles('a', 'b') })
  await flushTasks()
  expect([getSentNames(), getStates(photos)]).toEqual([['a'], ['success', 'uploading', 'waiting']])
  transfers[0]!.onProgress?.(0.5)
  expect(photos.tiles[1]!.progress).toBe(0.5)
  transfers[0]!.resolve(createStoredFile('1'))
  await flushTasks()
  expect([getSentNames(), photos.pendingCount, photos.storedUrls]).toEqual([
    ['a', 'b'],
    1,
    ['old', '1'],
  ])
  transfers[1]!.resolve(createStoredFile('2'))
  await flushTasks()
  expect([photos.pendingCount, photos.storedUrls]).toEqual([0, ['old', '1', '2']])
  expect(photos.tiles[2]).toMatchObject({ url: '/files/2', message: '' })
})

test('with parallel uploads, each response updates its own tile', async () => {
  const photos = mountUploads({ maxParallelUploads: 2 })
  photos.add({ file: createPickedFiles('a', 'b', 'c') })
  await flushTasks()
  expect(getSentNames()).toEqual(['a', 'b'])
  transfers[1]!.resolve(createStoredFile('2'))
  await flushTasks()
  expect([getSentNames(), getStates(photos)]).toEqual([
    ['a', 'b', 'c'],
    ['uploading', 'success', 'uploading'],
  ])
  transfers[2]!.resolve(createStoredFile('3'))
  transfers[0]!.resolve(createStoredFile('1'))
  await flushTasks()
  expect(photos.storedUrls).toEqual(['1', '2', '3'])
})

test('a failed upload can be retried and blocks no other; a file refused for good is removed', async () => {
  const photos = mountUploads()
  photos.add({ file: createPickedFiles('a', 'b', 'c') })
  await flushTasks()
  transfers[0]!.reject(new Error('offline'))
  await flushTasks()
  transfers[1]!.reject(new FileRefusedError('图片不清晰'))
  await flushTasks()
  expect(dialogs).toHaveLength(0)
  transfers[2]!.resolve(createStoredFile('3'))
  await flushTasks()
  // A dialog instead of a toast: the user chose three files and may not be looking at the screen any more.
  expect(dialogs).toMatchObject([{ title: '有1个没有添加', content: '图片不清晰' }])
  dialogs[0]?.close(true)
  expect([getStates(photos), photos.failedCount, photos.pendingCount]).toEqual([
    ['failed', 'success'],
    1,
    0,
  ])

  photos.tiles[0]!.retry()
  await flushTasks()
  transfers[3]!.reject(new FileRefusedError('存储空间正在维护', true))
  await flushTasks()
  expect([currentToast.value?.text, photos.failedCount]).toEqual(['存储空间正在维护', 1])

  photos.tiles[0]!.retry()
  await flushTasks()
  expect(getSentNames()).toEqual(['a', 'b', 'c', 'a', 'a'])
  transfers[4]!.resolve(createStoredFile('1'))
  await flushTasks()
  expect(photos.storedUrls).toEqual(['1', '3'])

  photos.add({ file: createPickedFiles('d') })
  await flushTasks()
  transfers[5]!.reject(new FileRefusedError('图片太暗'))
  await flushTasks()
  expect([currentToast.value?.text, dialogs.length]).toEqual(['图片太暗', 0])
})

test('removing a file during its upload affects no other file', async () => {
  const photos = mountUploads()
  photos.add({ file: createPickedFiles('a', 'b', 'c') })
  await flushTasks()
  photos.tiles[0]!.remove()
  await flushTasks()
  expect([transfers[0]!.signal?.aborted, getSentNames()]).toEqual([true, ['a', 'b']])
  transfers[1]!.resolve(createStoredFile('2'))
  await flushTasks()
  transfers[2]!.resolve(createStoredFile('3'))
  await flushTasks()
  expect([getStates(photos), photos.storedUrls]).toEqual([
    ['success', 'success'],
    ['2', '3'],
  ])
})

test('closing the page aborts its uploads and starts no others', async () => {
  const photos = mountUploads()
  photos.add({ file: createPickedFiles('a', 'b') })
  await flushTasks()
  unmountPage()
  await flushTasks()
  expect([transfers[0]!.signal?.aborted, getSentNames()]).toEqual([true, ['a']])

  mountUploads().add({ file: createPickedFiles('c', 'd') })
  await flushTasks()
  transfers[1]!.resolve(createStoredFile('c'))
  unmountPage()
  await flushTasks()
  expect(getSentNames()).toEqual(['a', 'c'])
})

test('after a network failure, uploads continue automatically and in their order', async () => {
  const photos = mountUploads()
  photos.add({ file: createPickedFiles('a', 'b', 'c') })
  await flushTasks()
  transfers[0]!.reject(new Error('offline'))
  await flushTasks()
  expect([getSentNames(), getStates(photos)]).toEqual([
    ['a', 'b'],
    ['failed', 'uploading', 'waiting'],
  ])
  dispatchEvent(new Event('online'))
  // The second upload reports its failure only after the network is back.
  transfers[1]!.reject(new Error('offline'))
  await flushTasks()
  for (const [index, name] of [...'abc'].entries()) {
    transfers[index + 2]!.resolve(createStoredFile(name))
    await flushTasks()
  }
  expect([getSentNames(), photos.storedUrls]).toEqual([
    ['a', 'b', 'a', 'b', 'c'],
    ['a', 'b', 'c'],
  ])
})
