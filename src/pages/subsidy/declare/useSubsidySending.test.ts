/*
 * Checks how a subsidy declaration is sent in four situations: a double tap, a refusal, a failed
 * signature upload and a lost response. The API call and the navigation are mocked, so the tests
 * look at the calls these mocks received and at the shared toast and dialogs.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { sendDeclaration } from '@/api/money/subsidyCalls'
import { currentToast, dialogs } from '@/app/messages'
import { NotSentError } from '@/app/outcome'
import { navigateTo, redirectTo } from '@/app/pageStack'
import { createDraft } from './subsidyDraft'
import { useSubsidySending } from './useSubsidySending'

vi.mock('@/api/money/subsidyCalls')
vi.mock('@/app/pageStack')

const createReply = (code: number) => ({ code, msg: '', data: null })

function mountComposable() {
  // `mount` runs `setup` synchronously, so the variable is set before it is returned. The `!`
  // tells TypeScript so.
  let subsidySending!: ReturnType<typeof useSubsidySending>
  mount({ setup: () => ((subsidySending = useSubsidySending(() => createDraft('1'))), () => null) })
  return subsidySending
}

beforeEach(() => {
  setActivePinia(createPinia())
  vi.clearAllMocks()
  // Empties the shared array in place; clearing the mocks doesn't remove dialogs that an earlier
  // test left open.
  dialogs.splice(0)
})

it('sends only one declaration after a double tap', async () => {
  vi.mocked(sendDeclaration).mockResolvedValue(createReply(200))
  const { send } = mountComposable()
  // The second call starts while the first is still pending, as in a double tap.
  await Promise.all([send(async () => {}), send(async () => {})])
  expect(sendDeclaration).toHaveBeenCalledOnce()
  expect(vi.mocked(redirectTo).mock.calls[0]?.[0]).toBe('/pages/subsidy/home/finishPage')
})

it('stays on the page after a refusal, so that the user can retry', async () => {
  vi.mocked(sendDeclaration).mockResolvedValue(createReply(500))
  const { send, sending } = mountComposable()
  await send(async () => {})
  expect(redirectTo).not.toHaveBeenCalled()
  expect(sending.value).toBe(false)
})

it('sends nothing if the signature upload fails; after a lost response, offers to open “我的补贴”', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  vi.spyOn(console, 'error').mockReturnValue()
  const { send } = mountComposable()
  await send(() => Promise.reject(new NotSentError('图片太大')))
  // Must stay before the second `send`, which does reach the mock.
  expect(sendDeclaration).not.toHaveBeenCalled()
  expect(currentToast.value?.text).toBe('图片太大')

  vi.mocked(sendDeclaration).mockRejectedValue(new Error('no answer'))
  await send(async () => {})
  expect(dialogs[0]?.content).toContain('可能已经提交成功')
  // Closing with true accepts the offer. The page opens in a later microtask, so the promises are
  // flushed first.
  dialogs[0]?.close(true)
  await flushPromises()
  expect(vi.mocked(navigateTo).mock.calls[0]?.[0]).toBe('/pages/subsidy/home/mySubsidyList')
})
