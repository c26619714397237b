import { useUserStore } from '@/store/useUserStore'
import { withTimeout } from '@/utils/withTimeout'
import { useSuggestion } from '../form/useSuggestion'
import { getCurrentPosition, lookUpAddress } from './locateDevice'

interface UserPlace {
  lon: number
  lat: number
  /** Empty if unknown. */
  address: string
}

/** Maximum wait for the address. After that, only the coordinates are filled in. */
const addressTimeoutMs = 5000

async function findUserPlace(): Promise<UserPlace | undefined> {
  if (!(await getCurrentPosition())) return undefined
  await withTimeout(lookUpAddress(), addressTimeoutMs)
  const { location, address } = useUserStore()
  return location && { lon: location.lon, lat: location.lat, address }
}

/**
 * Returns a function that fills a new record's fields with the user's position and address, unless the user has changed
 * one of these fields meanwhile. `isSuitable`: whether the place fits the record; by default, any place does.
 */
export function usePositionSuggestion<Form extends object>(
  form: Form,
  toFields: (place: UserPlace) => Partial<Form>,
  isSuitable: (place: UserPlace) => Promise<boolean> = async () => true,
) {
  const fields = Object.keys(toFields({ lon: 0, lat: 0, address: '' })) as (keyof Form)[]
  const suggest = useSuggestion(form, ...fields)
  return () =>
    suggest(async () => {
      const place = await findUserPlace()
      return place && (await isSuitable(place)) ? toFields(place) : undefined
    })
}
