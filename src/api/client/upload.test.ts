import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { fake } from '@/device/facility'
import { transfer } from '@/device/transfer'
import { useUserStore } from '@/store/useUserStore'
import { askForLogin } from './askForLogin'
import {
  fetchDocument,
  FileRefusedError,
  storeDocument,
  storeEntityFile,
  storePortrait,
  storeSnapshotFile,
} from './upload'

vi.mock('./askForLogin', () => ({ askForLogin: vi.fn(), hasJustDeclinedLogin: () => false }))

const upload = vi.fn<typeof transfer.upload>()
const file = new File(['abc'], 'a.jpg')
const mockResponse = (body: unknown) =>
  upload.mockResolvedValue({ statusCode: 200, text: JSON.stringify(body) })

beforeEach(() => {
  setActivePinia(createPinia())
  useUserStore().company_auth_info = { type: 'Bearer', token: 't' }
  fake(transfer, { upload })
  vi.spyOn(globalThis, 'setTimeout').mockImplementation((callback: () => void) => {
    callback()
    return 0 as unknown as ReturnType<typeof setTimeout>
  })
})

test.each([
  ['storeSnapshotFile', storeSnapshotFile, '/f/1.jpg;', '/f/1.jpg', /^\/f\/1.jpg$/],
  ['storeEntityFile', storeEntityFile, ['/f/1.jpg', '/f/2.jpg'], '/f/1.jpg', /^\/f\/1.jpg$/],
  ['storePortrait', storePortrait, { url: '/f/1.jpg' }, '/f/1.jpg', /^\/f\/1.jpg$/],
  ['storeDocument', storeDocument, { newFileName: '1 a.pdf' }, '1 a.pdf', /=1%20a\.pdf$/],
])(
  '%s returns the stored value and the URL of the file from the response',
  async (_, store, data, address, url) => {
    mockResponse({ code: '200', data })
    const stored = await store(file)
    expect(stored.address).toBe(address)
    expect(stored.url).toMatch(url)
    expect(upload.mock.lastCall?.[0]).toMatchObject({ headers: { Authorization: 'Bearer t' } })
  },
)

test('throws the server’s reason for refusing a file, and whether a retry may help', async () => {
  mockResponse({ code: 206, msg: '文件过大' })
  await expect(storeEntityFile(file)).rejects.toThrow(new FileRefusedError('文件过大'))
  mockResponse({ code: 500, msg: '存储空间正在维护' })
  await expect(storeSnapshotFile(file)).rejects.toThrow(
    new FileRefusedError('存储空间正在维护', true),
  )
  mockResponse({ code: 500, msg: '请上传其他文件' })
  await expect(storeDocument(file)).rejects.toThrow(new FileRefusedError('请上传其他文件'))
  mockResponse({ code: '500', msg: '请上传其他文件' })
  await expect(storeDocument(file)).rejects.toBeInstanceOf(FileRefusedError)
  mockResponse('<html>502 Bad Gateway</html>')
  await expect(storeDocument(file)).rejects.not.toBeInstanceOf(FileRefusedError)
  mockResponse({ code: 200, data: '' })
  await expect(storeSnapshotFile(file)).rejects.not.toBeInstanceOf(FileRefusedError)
})

test('uploading or fetching a document with an expired login opens the login page', async () => {
  const expiredResponse = { code: 401, msg: '用户未登录' }
  mockResponse(expiredResponse)
  await expect(storeDocument(file)).rejects.not.toBeInstanceOf(FileRefusedError)
  expect(askForLogin).toHaveBeenCalledTimes(1)
  useUserStore().company_auth_info = { type: 'Bearer', token: 't' }
  const headers = { 'Content-Type': 'application/json' }
  vi.spyOn(globalThis, 'fetch').mockResolvedValueOnce(
    new Response(JSON.stringify(expiredResponse), { headers }),
  )
  await expect(fetchDocument('a.pdf')).rejects.toThrow(new FileRefusedError(expiredResponse.msg))
  expect(askForLogin).toHaveBeenCalledTimes(2)
})
