/*
 * Tests the chooser in the native app with a mocked camera plug-in: how its error codes are
 * translated, and how its results become files. `fetch` is mocked too, because each result is read
 * through its `webPath`.
 */
import { Capacitor } from '@capacitor/core'
import { beforeEach, expect, test, vi } from 'vitest'
import { chooser } from './mediaChooser'

const takePhoto = vi.hoisted(() => vi.fn())
const chooseFromGallery = vi.hoisted(() => vi.fn())
vi.mock('@capacitor/camera', () => ({
  Camera: { takePhoto, chooseFromGallery },
  MediaTypeSelection: {},
}))
// The chooser selects its implementation at its first call, so this must run before it. `void`
// matters because Vitest would call a returned function, such as the spy, as a clean-up.
beforeEach(() => void vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true))

test.each([
  ['a refused permission throws PermissionRefused', 'OS-PLUG-CAMR-0003', { permission: 'camera' }],
  [
    'an unknown error of the camera is thrown unchanged',
    'OS-PLUG-CAMR-0010',
    { code: 'OS-PLUG-CAMR-0010' },
  ],
])('%s', async (_, code, expectedError) => {
  // The code decides the outcome: 0003 is mapped to the camera permission, while 0010 is in
  // neither list, so the same error is thrown again.
  takePhoto.mockRejectedValue(Object.assign(new Error(), { code }))
  const result = chooser.pickMedia({ kind: 'picture', source: 'camera' })
  await expect(result).rejects.toMatchObject(expectedError)
})

test('a video from an iPhone, which reads it without an HTTP status and type, is recognised as a video', async () => {
  // The blob has no type, so the expected `video/quicktime` has to be derived from the ending of
  // `/a.MOV`.
  const reply = { ok: false, status: 0, blob: async () => new Blob(['x']) } as Response
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(reply)
  chooseFromGallery.mockResolvedValue({ results: [{ webPath: '/a.MOV' }] })
  const [video] = await chooser.pickMedia({ kind: 'video', source: 'album' })
  expect(video?.file).toMatchObject({ name: 'a.MOV', type: 'video/quicktime', size: 1 })
})

test('reads only three photos if the album returns fifty instead of two', async () => {
  // Creates a new response for each call, because a body can be read only once.
  const fetchSpy = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('x'))
  chooseFromGallery.mockResolvedValue({ results: Array(50).fill({ webPath: '/a.jpg' }) })
  const photos = await chooser.pickMedia({ kind: 'picture', source: 'album', count: 2 })
  // With a count of 2, the list is cut to 2 + 1 = 3 before anything is fetched.
  expect([photos.length, fetchSpy.mock.calls.length]).toEqual([3, 3])
})
