import { shallowRef, watch } from 'vue'
import type { LonLat } from '@/utils/coordinates'
import type { MapView } from './engine/MapView'
import { defaultCentre, isSamePlace } from './mapRecords'

/**
 * Tracks whether the user has touched a map. Values from the page apply only until the user moves, taps, searches or
 * draws on it. A result that the user requested applies unless the map has been touched again meanwhile.
 */
export function useMapTouches() {
  let touches = 0
  const touch = () => void touches++
  return {
    /** Event listeners for the element that contains the map and its overlays. */
    listeners: {
      onPointerdownCapture: touch,
      onWheelCapturePassive: touch,
      onKeydownCapture: touch,
      // Screen readers click without a pointer event.
      onClickCapture: touch,
    },
    /** Call this for actions outside the map that change it. */
    touch,
    /** Returns a check for whether the map is still untouched. */
    watchTouches: () => {
      const touchesBefore = touches
      return () => touches === touchesBefore
    },
  }
}

/** Position of a map. A place that arrives too late to move the map still becomes the target of "回到原位置". */
export function useMapPlace(getPoint: () => LonLat | undefined, zoom: () => number) {
  const touches = useMapTouches()
  const isUntouched = touches.watchTouches()
  const view = shallowRef<MapView>()
  const home = shallowRef(getPoint() ?? defaultCentre())
  /** Point that the map was last moved to. The map opens there. */
  const centre = shallowRef(home.value)

  function moveTo(point: LonLat, zoomLevel = zoom()) {
    centre.value = point
    view.value?.moveTo(point, zoomLevel)
  }

  function settleAt(point: LonLat) {
    home.value = point
    moveTo(point)
  }

  watch(
    () => getPoint()?.join(),
    () => {
      const next = getPoint()
      if (!next) return
      if (isUntouched() && !isSamePlace(next, centre.value)) settleAt(next)
      else home.value = next
    },
  )

  return { ...touches, isUntouched, view, home, centre, moveTo, settleAt }
}
