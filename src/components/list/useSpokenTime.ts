import { shallowRef } from 'vue'
import { onPageShow } from '@/app/pageHooks'
import { type RecordTime, spokenTime, today } from '@/utils/recordTimes'

/** Formats times in everyday words. They update when the page shows: last evening's "今天" is "昨天" the next morning. */
export function useSpokenTime() {
  const day = shallowRef('')
  const updateDay = () => void (day.value = today())
  updateDay()
  onPageShow(updateDay)
  return (time: RecordTime) => spokenTime(time, day.value)
}
