import { Capacitor } from '@capacitor/core'
import { expect, test, vi } from 'vitest'
import { chooser } from './mediaChooser'

const takePhoto = vi.hoisted(() => vi.fn())
vi.mock('@capacitor/camera', () => ({ Camera: { takePhoto }, MediaTypeSelection: {} }))

test.each([
  ['a refusal is told apart from a fault', 'OS-PLUG-CAMR-0003', { permission: 'camera' }],
  ['a fault stays one', 'OS-PLUG-CAMR-0010', { code: 'OS-PLUG-CAMR-0010' }],
])('%s', async (_, code, failure) => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true)
  takePhoto.mockRejectedValue(Object.assign(new Error(), { code }))
  const taken = chooser.media({ kind: 'picture', source: 'camera' })
  await expect(taken).rejects.toMatchObject(failure)
})
