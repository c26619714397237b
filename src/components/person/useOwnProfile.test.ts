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

const getToastText = () => currentToast.value?.text

test.each([
  ['1', '176', true, undefined, false],
  ['1', '', false, '您还未认证，请先完成认证', true],
  ['0', '176', false, '账号正在审核中，审核通过后开放功能权限', false],
  ['2', '176', false, '审核未通过,请核实资料重新提交', false],
  ['3', '', false, '您还未认证，请先完成认证', true],
])(
  'with the review state %j and the entity id %j, trading is allowed: %j',
  async (shzt, businessId, isAllowed, toastText, startsCertification) => {
    currentToast.value = undefined
    const startCertification = vi.fn()
    const result = canTradeForEntity({ shzt, businessId } as ProfileSummary, startCertification)
    await vi.advanceTimersByTimeAsync(999)
    expect(startCertification).not.toHaveBeenCalled()
    await vi.advanceTimersByTimeAsync(1)
    expect([await result, getToastText(), startCertification.mock.calls.length === 1]).toEqual([
      isAllowed,
      toastText,
      startsCertification,
    ])
  },
)
