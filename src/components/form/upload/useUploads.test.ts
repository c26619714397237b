import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { FileRefused, type StoredFile } from '@/api/client/upload'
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

function listOf(options = {}) {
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

const picked = (...names: string[]): PickedFile[] =>
  names.map((name) => ({
    name,
    address: name,
    url: name,
    source: 'album',
    file: new File(['x'], name),
  }))

const stored = (address: string) => ({ address, url: `/files/${address}` })
const settled = () => new Promise((resolve) => setTimeout(resolve))
const sent = () => transfers.map(({ file }) => file.name)
const states = ({ tiles }: ReturnType<typeof useUploads>) => tiles.map(({ status }) => status)

test('files go one after another; the record keeps their addresses in the order shown', async () => {
  const photos = listOf()
  photos.load(['old;'])
  photos.add({ file: picked('a', 'b') })
  await settled()
  expect([sent(), states(photos)]).toEqual([['a'], ['success', 'uploading', 'waiting']])
  transfers[0]!.onProgress?.(0.5)
  expect(photos.tiles[1]!.progress).toBe(0.5)
  transfers[0]!.answer(stored('1'))
  await settled()
  expect([sent(), photos.pending, photos.addresses]).toEqual([['a', 'b'], 1, ['old', '1']])
  transfers[1]!.answer(stored('2'))
  await settled()
  expect([photos.pending, photos.addresses]).toEqual([0, ['old', '1', '2']])
  expect(photos.tiles[2]).toMatchObject({ url: '/files/2', message: '' })
})

test('side by side, each answer lands on its own tile', async () => {
  const photos = listOf({ atOnce: 2 })
  photos.add({ file: picked('a', 'b', 'c') })
  await settled()
  expect(sent()).toEqual(['a', 'b'])
  transfers[1]!.answer(stored('2'))
  await settled()
  expect([sent(), states(photos)]).toEqual([
    ['a', 'b', 'c'],
    ['uploading', 'success', 'uploading'],
  ])
  transfers[2]!.answer(stored('3'))
  transfers[0]!.answer(stored('1'))
  await settled()
  expect(photos.addresses).toEqual(['1', '2', '3'])
})

test('a failed file blocks nothing and can be tried again; a refused one leaves the list', async () => {
  const photos = listOf()
  photos.add({ file: picked('a', 'b', 'c') })
  await settled()
  transfers[0]!.fail(new Error('offline'))
  await settled()
  transfers[1]!.fail(new FileRefused('图片不清晰'))
  await settled()
  expect(dialogs).toHaveLength(0)
  transfers[2]!.answer(stored('3'))
  await settled()
  // A dialog instead of a toast: the user chose three files and may not be looking at the screen any more.
  expect(dialogs).toMatchObject([{ title: '有1个没有添加', content: '图片不清晰' }])
  dialogs[0]?.close(true)
  expect([states(photos), photos.failed, photos.pending]).toEqual([['failed', 'success'], 1, 0])

  photos.tiles[0]!.retry()
  await settled()
  transfers[3]!.fail(new FileRefused('存储空间正在维护', true))
  await settled()
  expect([currentToast.value?.text, photos.failed]).toEqual(['存储空间正在维护', 1])

  photos.tiles[0]!.retry()
  await settled()
  expect(sent()).toEqual(['a', 'b', 'c', 'a', 'a'])
  transfers[4]!.answer(stored('1'))
  await settled()
  expect(photos.addresses).toEqual(['1', '3'])

  photos.add({ file: picked('d') })
  await settled()
  transfers[5]!.fail(new FileRefused('图片太暗'))
  await settled()
  expect([currentToast.value?.text, dialogs.length]).toEqual(['图片太暗', 0])
})

test('a file taken away during its upload takes no other with it', async () => {
  const photos = listOf()
  photos.add({ file: picked('a', 'b', 'c') })
  await settled()
  photos.tiles[0]!.remove()
  await settled()
  expect([transfers[0]!.signal?.aborted, sent()]).toEqual([true, ['a', 'b']])
  transfers[1]!.answer(stored('2'))
  await settled()
  transfers[2]!.answer(stored('3'))
  await settled()
  expect([states(photos), photos.addresses]).toEqual([
    ['success', 'success'],
    ['2', '3'],
  ])
})

test('uploads end with their page', async () => {
  const photos = listOf()
  photos.add({ file: picked('a', 'b') })
  await settled()
  endPage()
  await settled()
  expect([transfers[0]!.signal?.aborted, sent()]).toEqual([true, ['a']])
})

test('what a break of the network stopped goes on by itself, in its order', async () => {
  const photos = listOf()
  photos.add({ file: picked('a', 'b', 'c') })
  await settled()
  transfers[0]!.fail(new Error('offline'))
  await settled()
  expect([sent(), states(photos)]).toEqual([
    ['a', 'b'],
    ['failed', 'uploading', 'waiting'],
  ])
  dispatchEvent(new Event('online'))
  // The second upload reports its failure only after the network is back.
  transfers[1]!.fail(new Error('offline'))
  await settled()
  for (const [index, name] of [...'abc'].entries()) {
    transfers[index + 2]!.answer(stored(name))
    await settled()
  }
  expect([sent(), photos.addresses]).toEqual([
    ['a', 'b', 'a', 'b', 'c'],
    ['a', 'b', 'c'],
  ])
})
