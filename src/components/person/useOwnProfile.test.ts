import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { ProfileSummary } from '@/api/people/profileCalls'
import { currentToast } from '@/app/messages'
import { useUserStore } from '@/store/useUserStore'
import { canTradeForEntity } from './useOwnProfile'

beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  useUserStore().hasLogin = true
})
afterEach(() => vi.useRealTimers())

const toastText = () => currentToast.value?.text

test.each([
  ['1', '176', true, undefined, false],
  ['1', '', false, '您还未认证，请先完成认证', true],
  ['0', '176', false, '账号正在审核中，审核通过后开放功能权限', false],
  ['2', '176', false, '审核未通过,请核实资料重新提交', false],
  ['3', '', false, '您还未认证，请先完成认证', true],
])(
  'review state %j with the entity %j allows trading: %j',
  async (shzt, businessId, may, text, leads) => {
    currentToast.value = undefined
    const begin = vi.fn()
    const answer = canTradeForEntity({ shzt, businessId } as ProfileSummary, begin)
    await vi.advanceTimersByTimeAsync(999)
    expect(begin).not.toHaveBeenCalled()
    await vi.advanceTimersByTimeAsync(1)
    expect([await answer, toastText(), begin.mock.calls.length === 1]).toEqual([may, text, leads])
  },
)
