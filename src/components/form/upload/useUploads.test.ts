import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { FileRefusedError, type StoredFile } from '@/api/client/upload'
import { currentToast, dialogs } from '@/app/messages'
import { type PickedFile, useUploads } from './useUploads'

interface Transfer {
  file: File
  signal?: AbortSignal
  onProgress?: (share: number) => void
  answer: (stored: StoredFile) => void
  fail: (reason: Error) => void
}

let transfers: Transfer[] = []
let endPage = () => {}
beforeEach(() => {
  transfers = []
  vi.spyOn(console, 'warn').mockReturnValue()
})
afterEach(() => endPage())

/** Mock server: each upload stays pending until the test calls `answer` or `fail`. */
const store = (file: File, watched: Partial<Transfer> = {}) =>
  new Promise<StoredFile>((answer, fail) => {
    watched.signal?.addEventListener('abort', () => fail(new Error('aborted')))
    transfers.push({ ...watched, file, answer, fail })
  })

function mountUploads(options = {}) {
  let uploads!: ReturnType<typeof useUploads>
  const page = mount({
    setup() {
      uploads = useUploads(store, options)
      return () => null
    },
  })
  endPage = () => page.unmount()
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
const states = ({ tiles }: ReturnType<typeof useUploads>) => tiles.map(({ status }) => status)

test('files upload one at a time, and their addresses keep the displayed order', async () => {
  const photos = mountUploads()
  photos.load(['old;'])
  photos.add({ file: createPickedFiles('a', 'b') })
  await flushTasks()
  expect([getSentNames(), states(photos)]).toEqual([['a'], ['success', 'uploading', 'waiting']])
  transfers[0]!.onProgress?.(0.5)
  expect(photos.tiles[1]!.progress).toBe(0.5)
  transfers[0]!.answer(createStoredFile('1'))
  await flushTasks()
  expect([getSentNames(), photos.pendingCount, photos.addresses]).toEqual([
    ['a', 'b'],
    1,
    ['old', '1'],
  ])
  transfers[1]!.answer(createStoredFile('2'))
  await flushTasks()
  expect([photos.pendingCount, photos.addresses]).toEqual([0, ['old', '1', '2']])
  expect(photos.tiles[2]).toMatchObject({ url: '/files/2', message: '' })
})

test('with parallel uploads, each response updates its own tile', async () => {
  const photos = mountUploads({ maxParallelUploads: 2 })
  photos.add({ file: createPickedFiles('a', 'b', 'c') })
  await flushTasks()
  expect(getSentNames()).toEqual(['a', 'b'])
  transfers[1]!.answer(createStoredFile('2'))
  await flushTasks()
  expect([getSentNames(), states(photos)]).toEqual([
    ['a', 'b', 'c'],
    ['uploading', 'success', 'uploading'],
  ])
  transfers[2]!.answer(createStoredFile('3'))
  transfers[0]!.answer(createStoredFile('1'))
  await flushTasks()
  expect(photos.addresses).toEqual(['1', '2', '3'])
})

test('a failed upload blocks no other and can be retried; a refused file is removed', async () => {
  const photos = mountUploads()
  photos.add({ file: createPickedFiles('a', 'b', 'c') })
  await flushTasks()
  transfers[0]!.fail(new Error('offline'))
  await flushTasks()
  transfers[1]!.fail(new FileRefusedError('图片不清晰'))
  await flushTasks()
  expect(dialogs).toHaveLength(0)
  transfers[2]!.answer(createStoredFile('3'))
  await flushTasks()
  // A dialog instead of a toast: the user chose three files and may not be looking at the screen any more.
  expect(dialogs).toMatchObject([{ title: '有1个没有添加', content: '图片不清晰' }])
  dialogs[0]?.close(true)
  expect([states(photos), photos.failedCount, photos.pendingCount]).toEqual([
    ['failed', 'success'],
    1,
    0,
  ])

  photos.tiles[0]!.retry()
  await flushTasks()
  transfers[3]!.fail(new FileRefusedError('存储空间正在维护', true))
  await flushTasks()
  expect([currentToast.value?.text, photos.failedCount]).toEqual(['存储空间正在维护', 1])

  photos.tiles[0]!.retry()
  await flushTasks()
  expect(getSentNames()).toEqual(['a', 'b', 'c', 'a', 'a'])
  transfers[4]!.answer(createStoredFile('1'))
  await flushTasks()
  expect(photos.addresses).toEqual(['1', '3'])

  photos.add({ file: createPickedFiles('d') })
  await flushTasks()
  transfers[5]!.fail(new FileRefusedError('图片太暗'))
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
  transfers[1]!.answer(createStoredFile('2'))
  await flushTasks()
  transfers[2]!.answer(createStoredFile('3'))
  await flushTasks()
  expect([states(photos), photos.addresses]).toEqual([
    ['success', 'success'],
    ['2', '3'],
  ])
})

test('closing the page aborts its uploads', async () => {
  const photos = mountUploads()
  photos.add({ file: createPickedFiles('a', 'b') })
  await flushTasks()
  endPage()
  await flushTasks()
  expect([transfers[0]!.signal?.aborted, getSentNames()]).toEqual([true, ['a']])
})

test('uploads interrupted by a network failure resume automatically in their order', async () => {
  const photos = mountUploads()
  photos.add({ file: createPickedFiles('a', 'b', 'c') })
  await flushTasks()
  transfers[0]!.fail(new Error('offline'))
  await flushTasks()
  expect([getSentNames(), states(photos)]).toEqual([
    ['a', 'b'],
    ['failed', 'uploading', 'waiting'],
  ])
  dispatchEvent(new Event('online'))
  // The second upload reports its failure only after the network is back.
  transfers[1]!.fail(new Error('offline'))
  await flushTasks()
  for (const [index, name] of [...'abc'].entries()) {
    transfers[index + 2]!.answer(createStoredFile(name))
    await flushTasks()
  }
  expect([getSentNames(), photos.addresses]).toEqual([
    ['a', 'b', 'a', 'b', 'c'],
    ['a', 'b', 'c'],
  ])
})
