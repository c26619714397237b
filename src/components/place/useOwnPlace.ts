import { useUserStore } from '@/store/useUserStore'
import { withTimeout } from '@/utils/withTimeout'
import { useSuggestion } from '../form/useSuggestion'
import { getCurrentPosition, lookUpAddress } from './locateDevice'

interface OwnPlace {
  lon: number
  lat: number
  /** Empty if unknown. */
  address: string
}

/** Longest wait for the address, in ms. After that, a form takes the coordinates alone. */
const addressTimeoutMs = 5000

async function findOwnPlace(): Promise<OwnPlace | undefined> {
  if (!(await getCurrentPosition())) return undefined
  await withTimeout(lookUpAddress(), addressTimeoutMs)
  const { location, address } = useUserStore()
  return location && { lon: location.lon, lat: location.lat, address }
}

/** Fills a new record with the user's position, unless the user has entered another place before it is known. */
export function useOwnPlace<Form extends object>(
  form: Form,
  fieldsOf: (place: OwnPlace) => Partial<Form>,
) {
  const fields = Object.keys(fieldsOf({ lon: 0, lat: 0, address: '' })) as (keyof Form)[]
  const suggest = useSuggestion(form, ...fields)
  return () =>
    suggest(async () => {
      const place = await findOwnPlace()
      return place && fieldsOf(place)
    })
}
