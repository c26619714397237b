import type { FieldRule } from 'vant'
import { computed, type Ref, ref, shallowRef } from 'vue'
import { shareRequest } from '@/api/client/shareRequest'
import { getLocationByAddress } from '@/api/place/geocoding'
import { loadingWhile } from '@/app/loadingWhile'
import { rememberPage } from '@/app/rememberPage'
import { settings } from '@/settings'
import { withTimeout } from '@/utils/withTimeout'
import {
  addGeocoded,
  confirmPosition,
  createPlace,
  type EditedPlace,
  isSamePosition,
  isUnmarked,
  needsGeocoding,
  type Position,
  positionOf,
  positionToStore,
  type TypedPosition,
} from './editedPlace'
import {
  type Coordinates,
  knownPointOf,
  type MapPlace,
  type PickedPlace,
  pointOf,
  roundPoint,
  toGcj02,
} from './mapRecords'

interface Options {
  /** The record's coordinates are WGS-84 instead of GCJ-02. */
  wgs84?: boolean
  /** Returns the initial centre of the map if the place is unknown; by default, the record's coordinates. */
  getFallbackCentre?: () => Coordinates | undefined
  getTypedPosition?: () => TypedPosition | undefined
  /** The record must have coordinates: if they are unknown, those of `settings.unknownPlace` are stored. */
  needsCoordinates?: boolean
  /** Whether the user can type the address; default: true. */
  canType?: boolean
}

/**
 * Connects an address field with a map on which the user marks the position, and keeps both consistent in the record.
 * `editedPlace.ts` contains the rules. All coordinates are in the record's coordinate system.
 */
export function useAddressOnMap(
  address: Ref<string>,
  getCoordinates: () => Coordinates | undefined,
  storeCoordinates: (position: Position) => void,
  {
    wgs84 = false,
    getFallbackCentre = () => undefined,
    getTypedPosition = () => undefined,
    needsCoordinates = false,
    canType = true,
  }: Options = {},
) {
  const latestPlace = shallowRef(createPlace(address.value, getCoordinates(), canType))
  /** The place as the user has edited it here, unless the record has changed since, for example by a suggestion. */
  const place = computed(() => {
    const storedCoordinates = getCoordinates()
    const position = positionToStore(latestPlace.value, getTypedPosition())
    return address.value === latestPlace.value.address &&
      (!knownPointOf(storedCoordinates) || isSamePosition(storedCoordinates, position))
      ? latestPlace.value
      : createPlace(address.value, storedCoordinates, canType)
  })

  function update(newPlace: EditedPlace) {
    latestPlace.value = newPlace
    address.value = newPlace.address
    const storedCoordinates = getCoordinates()
    const position = positionToStore(newPlace, getTypedPosition())
    const isChanged = position
      ? position.jd !== storedCoordinates?.jd || position.wd !== storedCoordinates.wd
      : knownPointOf(storedCoordinates)
    if (!isChanged) return
    const { longitude, latitude } = settings.unknownPlace
    storeCoordinates(
      position ?? (needsCoordinates ? { jd: longitude, wd: latitude } : { jd: '', wd: '' }),
    )
  }

  const typeAddress = (text: string) => update({ ...place.value, address: text })

  async function geocode(text: string) {
    const reply = await shareRequest(`position of ${text}`, async () => {
      const { data } = await getLocationByAddress(text)
      return { point: pointOf(data?.location?.lon, data?.location?.lat) }
    }).catch(console.info)
    // The user has typed or picked another address meanwhile.
    if (!reply || text !== place.value.address) return
    const [jd, wd] = (reply.point && (wgs84 ? roundPoint : toGcj02)(reply.point)) ?? []
    const position = jd === undefined || wd === undefined ? undefined : { jd, wd }
    update(addGeocoded(place.value, position, getFallbackCentre()))
  }

  const geocodingCount = ref(0)
  async function findPosition() {
    geocodingCount.value++
    await withTimeout(geocode(place.value.address))
    geocodingCount.value--
  }

  const isMissingPosition = () => isUnmarked(place.value) && needsGeocoding(place.value)
  /** Finds the position of a typed address. Call this when the field loses the focus. */
  async function finishTyping() {
    if (isMissingPosition()) await findPosition()
  }
  /** Rule for the address field: a form isn't saved before the position of a typed address has been looked up. */
  const positionRule: FieldRule = {
    trigger: 'onSubmit',
    async validator() {
      if (isMissingPosition()) await loadingWhile('正在获取位置…', findPosition)
      return true
    },
  }

  const initialPlace = computed<MapPlace>(() => {
    const { matched, geocoded } = place.value
    const geocodedPosition = geocoded?.address === address.value ? geocoded.position : undefined
    const position = positionOf(place.value) ?? geocodedPosition
    if (position) return { longitude: position.jd, latitude: position.wd, address: address.value }
    const { jd, wd } = matched.position ?? getFallbackCentre() ?? getCoordinates() ?? {}
    return { longitude: jd, latitude: wd }
  })

  const isMapOpen = ref(false)
  let isOpening = false
  async function openMap() {
    if (isOpening) return
    isOpening = true
    const isStillHere = rememberPage()
    if (needsGeocoding(place.value)) await findPosition()
    isOpening = false
    if (isStillHere()) isMapOpen.value = true
  }

  /** Stores the place that the user has confirmed on the map. Returns whether the record's position has changed. */
  function storePickedPlace({ lon: jd, lat: wd, ...picked }: PickedPlace) {
    const isMoved = !isSamePosition(getCoordinates(), { jd, wd })
    update(confirmPosition(place.value, { jd, wd }, picked))
    return isMoved
  }

  return {
    initialPlace,
    isMapOpen,
    isGeocoding: computed(() => geocodingCount.value > 0),
    openMap,
    isUnmarked: computed(() => isUnmarked(place.value)),
    typeAddress,
    finishTyping,
    positionRule,
    storePickedPlace,
  }
}
