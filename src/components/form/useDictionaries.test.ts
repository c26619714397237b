import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { getDictionary } from '@/api/platform/dictionary'
import { useDictionaries } from './useDictionaries'

vi.mock('@/api/platform/dictionary')

const rice = { id: '77', dictCode: '1', label: '水稻' }
const reply = { code: 200, msg: '', data: [rice] }

function mountDictionaries<Name extends string>(...args: Parameters<typeof useDictionaries<Name>>) {
  let dictionaries!: ReturnType<typeof useDictionaries<Name>>
  mount({
    setup() {
      dictionaries = useDictionaries(...args)
      return () => null
    },
  })
  return dictionaries
}

test('dictionaries load only when they are needed, and again when the network is back after a failure', async () => {
  vi.mocked(getDictionary).mockRejectedValueOnce(new Error('offline')).mockResolvedValue(reply)
  const isNeeded = ref(false)
  const dictionaries = mountDictionaries(['品种'], { when: () => isNeeded.value })
  await flushPromises()
  expect(getDictionary).not.toHaveBeenCalled()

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

test('a dictionary without a response doesn’t hold up the others, and a retry requests only this one', async () => {
  vi.mocked(getDictionary).mockImplementation((name) =>
    name === '林种' ? new Promise(() => {}) : Promise.resolve(reply),
  )
  const { dictionaries, state, retry } = mountDictionaries(['林种', '品种'])
  await flushPromises()
  expect([dictionaries.value, state.value]).toEqual([{ 林种: [], 品种: [rice] }, 'loading'])
  vi.mocked(getDictionary).mockClear().mockResolvedValue(reply)
  await retry()
  expect(vi.mocked(getDictionary).mock.calls).toEqual([['林种']])
  expect([dictionaries.value.林种, state.value]).toEqual([[rice], 'loaded'])
})
