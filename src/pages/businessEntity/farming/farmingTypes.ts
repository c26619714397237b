import { computed } from 'vue'
import type { Choice } from '@/components/form/choice'
import { useDictionaries } from '@/components/form/useDictionaries'

// One dictionary contains both the types of farm work and the ways to start a planting.
const dictionary = '经营主体农事类型'
const workTypes = ['施肥', '用药', '翻耕', '灌溉', '除草', '修剪']
const startTypes = ['移栽', '播种', '养殖']

/** Types of farm work, with the codes that records store. */
export function useFarmingTypes() {
  const { choicesOf, state, retry } = useDictionaries([dictionary])
  const choices = computed(() =>
    choicesOf(dictionary).filter(({ text }) => workTypes.includes(text)),
  )
  return { choices, state, retry }
}

export type FarmingTypes = ReturnType<typeof useFarmingTypes>

/** Standards and ways of planting or raising. */
export function usePlantingWays() {
  const { choicesOf, state, retry } = useDictionaries(['经营主体种养标准', dictionary])
  const standards = computed<Choice[]>(() => choicesOf('经营主体种养标准'))
  const methods = computed(() =>
    choicesOf(dictionary).filter(({ text }) => startTypes.includes(text)),
  )
  return { standards, methods, state, retry }
}
