import { shallowRef } from 'vue'
import { onPageShow } from '@/app/pageHooks'
import { dayOf, type RecordTime, spokenTime } from '@/utils/recordTimes'

/** Tells times as people say them. What was "今天" last evening is "昨天" to who takes up his phone in the morning. */
export function useSpokenTime() {
  const today = shallowRef('')
  const look = () => void (today.value = dayOf(Date.now()))
  look()
  onPageShow(look)
  return (time: RecordTime) => spokenTime(time, today.value)
}
