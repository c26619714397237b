import { expect, test, vi } from 'vitest'
import { currentToast } from '@/app/messages'
import { fake } from '@/device/facility'
import { otherApps } from '@/device/otherApps'
import { callContact } from './callContact'

test('a device that can’t make calls shows the number in a toast', async () => {
  fake(otherApps, { call: () => Promise.reject(new Error('no dialler')) })
  callContact('13800000002')
  await vi.waitFor(() => expect(currentToast.value?.text).toContain('13800000002'))
})
