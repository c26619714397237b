import type { FieldRule } from 'vant'
import { computed, type Ref, ref, shallowRef } from 'vue'
import { shareRequest } from '@/api/client/shareRequest'
import { getLocationByAddress } from '@/api/place/geocoding'
import { loadingWhile } from '@/app/loadingWhile'
import { rememberPage } from '@/app/rememberPage'
import { getKilometresBetween } from '@/utils/distance'
import { withTimeout } from '@/utils/withTimeout'
import {
  type Coordinates,
  type Degrees,
  getDefaultCentre,
  knownPointOf,
  type MapPlace,
  type PickedPlace,
  pointOf,
  roundPoint,
  toGcj02,
} from './mapRecords'
import { findNewRegions, isInNamedRegion } from './typedAddress'

export interface Position {
  jd: Degrees
  wd: Degrees
}

interface Place extends Position {
  address: string
  /** The map's address for a marked position, if the record keeps the text that the user typed. */
  mapAddress?: string
}

interface Options {
  /** The record's coordinates are WGS-84 instead of GCJ-02. */
  wgs84?: boolean
  /** Returns the initial centre of the map if the place is unknown; by default, the record's coordinates. */
  getFallbackCentre?: () => Coordinates | undefined
  /** Stores no coordinates with a typed address until the user has marked it on the map. */
  needsMark?: boolean
}

/**
 * Connects an address field with a map on which the user marks the position, and keeps both consistent in the record.
 * All coordinates are in the record's coordinate system.
 */
export function useAddressOnMap(
  address: Ref<string>,
  getCoordinates: () => Coordinates | undefined,
  storeCoordinates: (position: Position) => void,
  { wgs84 = false, getFallbackCentre = () => undefined, needsMark = false }: Options = {},
) {
  /** The address with its best known position. `marked`: the latest place whose position is certain. */
  const editedPlace = shallowRef<Place & { marked: Place }>()
  /** The place as the user has edited it here, unless the record has changed since, for example by a suggestion. */
  const place = computed(() => {
    if (editedPlace.value?.address === address.value) return editedPlace.value
    const { jd, wd } = getCoordinates() ?? {}
    const marked: Place = { address: address.value, jd: jd ?? '', wd: wd ?? '' }
    return { ...marked, marked }
  })
  const isUnmarked = computed(
    () => !!place.value.address && place.value.address !== place.value.marked.address,
  )

  function update(newPlace: Place, marked: Place) {
    editedPlace.value = { ...newPlace, marked }
    address.value = newPlace.address
    const isStored = !needsMark || newPlace.address === marked.address
    const { jd, wd } = isStored ? newPlace : { jd: '', wd: '' }
    const stored = getCoordinates()
    if (jd !== (stored?.jd ?? '') || wd !== (stored?.wd ?? '')) storeCoordinates({ jd, wd })
  }

  let lookedUpAddress = ''
  function typeAddress(text: string) {
    lookedUpAddress = ''
    const { marked } = place.value
    update({ ...marked, address: text }, marked)
  }

  /** Returns the newly named regions. Without any, the address keeps its position and needs no geocoding. */
  function getNewRegions() {
    const { marked } = place.value
    const knownAddresses = knownPointOf(place.value) ? [marked.address, marked.mapAddress] : []
    return findNewRegions(address.value, knownAddresses.join())
  }
  const needsGeocoding = () => address.value !== lookedUpAddress && getNewRegions().length > 0

  async function geocode(text: string) {
    const { marked } = place.value
    const point = await shareRequest(`position of ${text}`, async () => {
      const { data } = await getLocationByAddress(text)
      return pointOf(data?.location?.lon, data?.location?.lat)
    })
    if (!point) return
    const [jd, wd] = wgs84 ? roundPoint(point) : toGcj02(point)
    const knownPoint = knownPointOf(marked)
    const km = getKilometresBetween(
      [jd, wd],
      knownPoint ?? knownPointOf(getFallbackCentre()) ?? getDefaultCentre(),
    )
    // Nearby, the previous position is more exact.
    if (knownPoint && km < 5) return
    const previousPoint = knownPoint && (wgs84 ? toGcj02(knownPoint) : knownPoint)
    const isNamed = await isInNamedRegion(text, toGcj02(point), previousPoint, km < 100)
    // The user may have typed another address or marked a place meanwhile.
    if (text !== address.value || marked !== place.value.marked) return
    if (!isNamed && km > 100) return
    const foundPlace = { address: text, jd, wd }
    if (isUnmarked.value && (isNamed || !knownPoint)) update(foundPlace, marked)
    // Moves only the map: the record keeps its position until the user has marked another one.
    else editedPlace.value = { ...foundPlace, marked }
  }

  const isGeocoding = ref(false)
  async function findPosition() {
    const text = address.value
    isGeocoding.value = true
    await withTimeout(geocode(text)).then(() => (lookedUpAddress = text), console.info)
    isGeocoding.value = false
  }

  const isMissingPosition = () => isUnmarked.value && !needsMark && needsGeocoding()
  /** Finds the position of a typed address. Call this when the field loses the focus. */
  async function finishTyping() {
    if (isMissingPosition()) await findPosition()
  }
  /** Rule for the address field: a form isn't saved before a typed address in another region has been looked up. */
  const positionRule: FieldRule = {
    trigger: 'onSubmit',
    async validator() {
      if (isMissingPosition()) await loadingWhile('正在获取位置…', findPosition)
      return true
    },
  }

  const initialPlace = computed<MapPlace>(() => {
    const { jd, wd } = place.value
    if (knownPointOf(place.value)) return { longitude: jd, latitude: wd, address: address.value }
    const centre = getFallbackCentre() ?? place.value
    return { longitude: centre.jd, latitude: centre.wd }
  })

  const isMapOpen = ref(false)
  let isOpening = false
  async function openMap() {
    if (isOpening) return
    isOpening = true
    const isStillHere = rememberPage()
    if (needsGeocoding()) await findPosition()
    isOpening = false
    if (isStillHere()) isMapOpen.value = true
  }

  /**
   * Stores the place that the user has confirmed on the map. A typed address stays, unless the map's address completes
   * it, or the user has chosen the place by its name. Returns whether the record's position has changed.
   */
  function storePickedPlace({ address: mapAddress, lon, lat, isNamed }: PickedPlace) {
    const stored = getCoordinates()
    const [from, to] = [knownPointOf(stored), pointOf(lon, lat)]
    // Conversions may change a position by less than a metre.
    const isMoved = !from || !to || getKilometresBetween(from, to) > 0.001
    const { jd, wd } = isMoved ? { jd: lon, wd: lat } : (stored as Position)
    const isTyped = isUnmarked.value || place.value.marked.mapAddress !== undefined
    const isCompleted = mapAddress !== address.value && mapAddress.includes(address.value)
    const marked =
      isTyped && !isNamed && !isCompleted
        ? { address: address.value, mapAddress, jd, wd }
        : { address: mapAddress, jd, wd }
    update(marked, marked)
    return isMoved
  }

  return {
    initialPlace,
    isMapOpen,
    isGeocoding,
    openMap,
    isUnmarked,
    typeAddress,
    finishTyping,
    positionRule,
    storePickedPlace,
  }
}
