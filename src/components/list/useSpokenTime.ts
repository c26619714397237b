import { shallowRef } from 'vue'
import { onPageShow } from '@/app/pageHooks'
import { type RecordTime, spokenTime, today } from '@/utils/recordTimes'

/** Tells times as people say them. What was "今天" last evening is "昨天" to who takes up his phone in the morning. */
export function useSpokenTime() {
  const day = shallowRef('')
  const look = () => void (day.value = today())
  look()
  onPageShow(look)
  return (time: RecordTime) => spokenTime(time, day.value)
}
