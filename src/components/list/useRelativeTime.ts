import { shallowRef } from 'vue'
import { onPageShow } from '@/app/pageHooks'
import { formatRelativeTime, type RecordTime, today } from '@/utils/recordTimes'

/**
 * Returns a function that formats times in everyday words, such as "昨天 18:00". They update when the page is shown,
 * because the day may have changed.
 */
export function useRelativeTime() {
  const day = shallowRef('')
  const updateDay = () => void (day.value = today())
  updateDay()
  onPageShow(updateDay)
  return (time: RecordTime) => formatRelativeTime(time, day.value)
}
