import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { getDictionaries } from '@/api/platform/dictionary'
import { useDictionaries } from './useDictionaries'

vi.mock('@/api/platform/dictionary')

test('dictionaries load only when needed, and again after a network failure', async () => {
  const rice = { id: '77', dictCode: '1', label: '水稻' }
  const answer = { code: 200, msg: '', data: { 品种: [rice] } }
  vi.mocked(getDictionaries).mockRejectedValueOnce(new Error('offline')).mockResolvedValue(answer)
  const needed = ref(false)
  let words!: ReturnType<typeof useDictionaries<'品种'>>
  mount({
    setup() {
      words = useDictionaries(['品种'], { when: () => needed.value })
      return () => null
    },
  })
  await flushPromises()
  expect(getDictionaries).not.toHaveBeenCalled()

  needed.value = true
  await nextTick()
  await flushPromises()
  expect([words.state.value, words.choicesOf('品种')]).toEqual(['failed', []])

  dispatchEvent(new Event('online'))
  await flushPromises()
  expect(words.choicesOf('品种', 'id')).toEqual([{ text: '水稻', value: '77' }])
  expect([words.labelOf('品种', 1), words.labelOf('品种', 77)]).toEqual(['水稻', undefined])
})
