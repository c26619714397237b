import { useUserStore } from '@/store/useUserStore'

/** The market's lists need a position of every post: this one stands for an unknown one, GCJ-02. */
const somewhere = { lon: 112.656022, lat: 28.137196 }

/** Where a new post starts: at the user's own place, as far as it is known. */
export function startPlace() {
  const { address, location } = useUserStore()
  const { lon: jd, lat: wd } = location ?? somewhere
  return { address, jd, wd }
}
