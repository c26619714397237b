import { flushPromises } from '@vue/test-utils'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { speech } from '@/device/speech'
import { useReadAloud } from './useReadAloud'

vi.mock('@/device/speech', () => ({ speech: { read: vi.fn(), stop: vi.fn() } }))

const open = (html: string) => {
  const page = effectScope()
  return { page, ...page.run(() => useReadAloud(() => html))! }
}

let endReading: () => void
beforeEach(() => {
  vi.clearAllMocks()
  vi.mocked(speech.stop).mockResolvedValue()
  vi.mocked(speech.read).mockImplementation(
    () => new Promise<void>((resolve) => (endReading = resolve)),
  )
})

it('reads the words alone, and is idle again when the voice has ended', async () => {
  const { isSpeaking, toggle } = open('<p>早稻&nbsp;<b class="x">补贴</b></p>')
  toggle()
  expect(speech.read).toHaveBeenCalledWith('早稻 补贴')
  expect(isSpeaking.value).toBe(true)
  endReading()
  await flushPromises()
  expect(isSpeaking.value).toBe(false)
})

it('does nothing for pictures without words', () => {
  const { isSpeaking, toggle } = open('<p><img src="a.jpg" /></p>')
  toggle()
  expect(isSpeaking.value).toBe(false)
  expect(speech.read).not.toHaveBeenCalled()
})

it('a stopped reading that ends late leaves the next one alone, and the page takes it along', async () => {
  const { page, isSpeaking, toggle } = open('补贴')
  toggle()
  const endFirst = endReading
  toggle()
  expect(speech.stop).toHaveBeenCalledOnce()
  toggle()
  endFirst()
  await flushPromises()
  expect(isSpeaking.value).toBe(true)
  page.stop()
  expect(speech.stop).toHaveBeenCalledTimes(2)
})
