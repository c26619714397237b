import { settings } from '@/settings'
import { useUserStore } from '@/store/useUserStore'

/** Where a new post starts: at the user's own place, GCJ-02. The market's lists need one of every post. */
export function startPlace() {
  const { address, location } = useUserStore()
  const { longitude, latitude } = settings.unknownPlace
  return { address, jd: location?.lon ?? longitude, wd: location?.lat ?? latitude }
}
