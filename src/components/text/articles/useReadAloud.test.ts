import { flushPromises } from '@vue/test-utils'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { speech } from '@/device/speech'
import { useReadAloud } from './useReadAloud'

vi.mock('@/device/speech', () => ({ speech: { read: vi.fn(), stop: vi.fn() } }))

const openArticle = (html: string) => {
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

it('reads the text without HTML tags and entities, and `isSpeaking` is false again when the speech has ended', async () => {
  const { isSpeaking, toggle } = openArticle('<p>&ldquo;早稻&rdquo;&nbsp;<b class="x">补贴</b></p>')
  toggle()
  expect(speech.read).toHaveBeenCalledWith('“早稻” 补贴')
  expect(isSpeaking.value).toBe(true)
  endReading()
  await flushPromises()
  expect(isSpeaking.value).toBe(false)
})

it('reads nothing if the article has only pictures', () => {
  const { isSpeaking, toggle } = openArticle('<p><img src="a.jpg" /></p>')
  toggle()
  expect(isSpeaking.value).toBe(false)
  expect(speech.read).not.toHaveBeenCalled()
})

it('a late end event of stopped speech doesn’t stop the next speech, and closing the page stops it', async () => {
  const { page, isSpeaking, toggle } = openArticle('补贴')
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
