import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { getDictionary } from '@/api/platform/dictionary'
import { useRetry } from '@/app/useRetry'
import { useFactDictionaries } from './useFactDictionaries'

vi.mock('@/app/useRetry')
vi.mock('@/api/platform/dictionary', { spy: true })

test('if one dictionary fails to load, the others are shown, and a retry loads it', async () => {
  vi.mocked(getDictionary)
    .mockResolvedValue({ code: 200, msg: '', data: [] })
    .mockRejectedValueOnce(new Error('timeout'))
  const { dictionaries, request } = useFactDictionaries()
  const [getState, retry] = vi.mocked(useRetry).mock.lastCall!
  request(['林种', '规划用途'])
  await flushPromises()
  expect([getState(), ...Object.keys(dictionaries.value)]).toEqual(['failed', '规划用途'])
  await retry()
  expect([getState(), ...Object.keys(dictionaries.value)]).toEqual(['loaded', '规划用途', '林种'])
})
