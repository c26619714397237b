import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, it, vi } from 'vitest'
import { tZzbtBtxmBmxxDTO } from '@/api/subsidy'
import { currentToast, dialogs } from '@/app/messages'
import { redirectTo } from '@/app/pageStack'
import { newDraft } from './draft'
import { useSending } from './useSending'

vi.mock('@/api/subsidy')
vi.mock('@/app/pageStack')

const reply = (code: number) => ({ code, msg: '', data: null })

function open() {
  let sending!: ReturnType<typeof useSending>
  mount({ setup: () => ((sending = useSending(() => newDraft('1'))), () => null) })
  return sending
}

beforeEach(() => {
  vi.clearAllMocks()
  dialogs.splice(0)
})

it('two quick taps hand in one declaration', async () => {
  vi.mocked(tZzbtBtxmBmxxDTO).mockResolvedValue(reply(200))
  const { send } = open()
  await Promise.all([send(async () => {}), send(async () => {})])
  expect(tZzbtBtxmBmxxDTO).toHaveBeenCalledOnce()
  expect(vi.mocked(redirectTo).mock.calls[0]?.[0]).toBe('/pages/subsidy/home/finishPage')
})

it('stays for another try after a refusal', async () => {
  vi.mocked(tZzbtBtxmBmxxDTO).mockResolvedValue(reply(500))
  const { send, sending } = open()
  await send(async () => {})
  expect(redirectTo).not.toHaveBeenCalled()
  expect(sending.value).toBe(false)
})

it('declares nothing without its signature, and sends nobody to repeat what may be stored', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  vi.spyOn(console, 'error').mockReturnValue()
  const { send } = open()
  await send(() => Promise.reject(new Error('offline')))
  expect(tZzbtBtxmBmxxDTO).not.toHaveBeenCalled()
  expect(currentToast.value?.text).toBeTruthy()

  vi.mocked(tZzbtBtxmBmxxDTO).mockRejectedValue(new Error('no answer'))
  await send(async () => {})
  expect(dialogs[0]?.content).toContain('可能已经提交成功')
  dialogs[0]?.close(true)
  await flushPromises()
  expect(vi.mocked(redirectTo).mock.calls[0]?.[0]).toBe('/pages/subsidy/home/mySubsidyList')
})
