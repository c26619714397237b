import { shallowRef, watch } from 'vue'
import type { LonLat } from '@/utils/coordinates'
import type { MapView } from './engine/MapView'
import { defaultCentre, isSamePlace } from './mapRecords'

/**
 * Whose word counts on a map. What a page gives it counts until the user has touched anything there: moved, tapped,
 * searched or drawn. An answer that he waits for counts unless he has touched the map again meanwhile.
 */
export function useMapTouches() {
  let touches = 0
  const touch = () => void touches++
  return {
    /** Belong on the element around the map and all that lies over it. */
    listeners: {
      onPointerdownCapture: touch,
      onWheelCapturePassive: touch,
      onKeydownCapture: touch,
      // Screen readers tap without a finger.
      onClickCapture: touch,
    },
    /** For what the user asks of a map outside of it. */
    touch,
    /** Gives a question: is the map untouched since now? */
    watchTouches: () => {
      const before = touches
      return () => touches === before
    },
  }
}

/** Where a map stands. A place that comes too late to move it is still where the way back leads. */
export function useMapPlace(given: () => LonLat | undefined, zoom: () => number) {
  const touches = useMapTouches()
  const isUntouched = touches.watchTouches()
  const view = shallowRef<MapView>()
  const home = shallowRef(given() ?? defaultCentre())
  /** Where the map was last sent: it opens there. */
  const centre = shallowRef(home.value)

  function moveTo(point: LonLat, near = zoom()) {
    centre.value = point
    view.value?.moveTo(point, near)
  }

  function settleAt(point: LonLat) {
    home.value = point
    moveTo(point)
  }

  watch(
    () => given()?.join(),
    () => {
      const next = given()
      if (!next) return
      if (isUntouched() && !isSamePlace(next, centre.value)) settleAt(next)
      else home.value = next
    },
  )

  return { ...touches, isUntouched, view, home, centre, moveTo, settleAt }
}
