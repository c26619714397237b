import { createPinia, setActivePinia } from 'pinia'
import { expect, test } from 'vitest'
import { useUserStore } from '@/store/useUserStore'
import { distanceText } from './distanceText'

test('a distance is told from where the user is, not from where he was', () => {
  setActivePinia(createPinia())
  const user = useUserStore()
  const there = { jd: 112, wd: 28 }
  user.setLocation({ lon: 112, lat: 28, time: Date.now() - 3_600_000 })
  expect(distanceText(there)).toBe('')
  user.setLocation({ lon: 112, lat: 28, time: Date.now() })
  expect(distanceText(there)).toMatch(/^距离你0\.\d公里$/)
})
