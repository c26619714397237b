import { useUserStore } from '@/store/useUserStore'
import { inTime } from '@/utils/inTime'
import { useSuggestion } from '../form/useSuggestion'
import { nameLocation, presentPlace } from './locateDevice'

interface OwnPlace {
  lon: number
  lat: number
  /** Empty if unknown. */
  address: string
}

/** Longest wait for the address, in ms. After that, a form takes the coordinates alone. */
const patience = 5000

async function ownPlace(): Promise<OwnPlace | undefined> {
  if (!(await presentPlace())) return undefined
  await inTime(nameLocation(), patience)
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
      const place = await ownPlace()
      return place && fieldsOf(place)
    })
}
