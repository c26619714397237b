import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { reactive, shallowRef } from 'vue'
import type { PlotCheckMapMethods } from '@/components/place/map/hosted/hostedMapMethods'
import { storage } from '@/device/storage'
import { useFollowing } from './useFollowing'
import { getRecentPosition, type LivePlace } from './useLivePlace'

test('shows an outdated position on the map after a second tap, but never uses it for records', () => {
  const oldPosition = { longitude: 112, latitude: 28, time: Date.now() - 86_400_000 }
  storage.set('savePostion', oldPosition)
  const place = reactive<LivePlace>({ longitude: '', latitude: '', direction: '' })
  const showUser = vi.fn()
  let following!: ReturnType<typeof useFollowing>
  const page = mount({
    setup() {
      following = useFollowing(shallowRef({ showUser } as unknown as PlotCheckMapMethods), place)
      return () => null
    },
  })
  following.recentre()
  expect(showUser).not.toHaveBeenCalled()
  following.recentre()
  expect(showUser).toHaveBeenCalledWith(112, 28, 0, true)
  expect(getRecentPosition(place)).toEqual({ longitude: '', latitude: '' })
  // During a short gap in reception, a newly opened page uses the stored position.
  storage.set('savePostion', { ...oldPosition, time: Date.now() - 60_000 })
  expect(getRecentPosition(place)).toMatchObject({ longitude: 112, latitude: 28 })
  page.unmount()
})
