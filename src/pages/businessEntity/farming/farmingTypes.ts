import { computed } from 'vue'
import type { Choice } from '@/components/form/choice'
import { useDictionaries } from '@/components/form/useDictionaries'

// This dictionary contains both the types of farm work and the methods to start a planting.
const dictionaryName = '经营主体农事类型'
const workLabels = ['施肥', '用药', '翻耕', '灌溉', '除草', '修剪']
const startLabels = ['移栽', '播种', '养殖']

/** Returns the types of farm work, with the codes that records store. */
export function useFarmingTypes() {
  const { choicesOf, state, retry } = useDictionaries([dictionaryName])
  const choices = computed(() =>
    choicesOf(dictionaryName).filter(({ text }) => workLabels.includes(text)),
  )
  return { choices, state, retry }
}

export type FarmingTypes = ReturnType<typeof useFarmingTypes>

/** Returns the production standards of a planting, such as "有机产品", and the methods to start one, such as "播种". */
export function usePlantingOptions() {
  const { choicesOf, state, retry } = useDictionaries(['经营主体种养标准', dictionaryName])
  const standards = computed<Choice[]>(() => choicesOf('经营主体种养标准'))
  const methods = computed(() =>
    choicesOf(dictionaryName).filter(({ text }) => startLabels.includes(text)),
  )
  return { standards, methods, state, retry }
}
