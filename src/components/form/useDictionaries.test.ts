import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { getDictionaries } from '@/api/platform/dictionary'
import { useDictionaries } from './useDictionaries'

vi.mock('@/api/platform/dictionary')

test('dictionaries load only when they are needed, and again when the network is back after a failure', async () => {
  const rice = { id: '77', dictCode: '1', label: '水稻' }
  const reply = { code: 200, msg: '', data: { 品种: [rice] } }
  vi.mocked(getDictionaries).mockRejectedValueOnce(new Error('offline')).mockResolvedValue(reply)
  const isNeeded = ref(false)
  let dictionaries!: ReturnType<typeof useDictionaries<'品种'>>
  mount({
    setup() {
      dictionaries = useDictionaries(['品种'], { when: () => isNeeded.value })
      return () => null
    },
  })
  await flushPromises()
  expect(getDictionaries).not.toHaveBeenCalled()

  isNeeded.value = true
  await nextTick()
  await flushPromises()
  expect([dictionaries.state.value, dictionaries.choicesOf('品种')]).toEqual(['failed', []])

  dispatchEvent(new Event('online'))
  await flushPromises()
  expect(dictionaries.choicesOf('品种', 'id')).toEqual([{ text: '水稻', value: '77' }])
  expect([dictionaries.labelOf('品种', 1), dictionaries.labelOf('品种', 77)]).toEqual([
    '水稻',
    undefined,
  ])
})
