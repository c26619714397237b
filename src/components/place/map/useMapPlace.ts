import { shallowRef, watch } from 'vue'
import type { LonLat } from '@/utils/coordinates'
import type { MapView } from './engine/MapView'
import { getDefaultCentre, isSamePlace } from './mapRecords'

/**
 * Tracks whether the user has touched a map. The page may move the map only until then. A result that the user has
 * requested may still move it, unless the user has touched the map again meanwhile.
 */
export function useMapTouches() {
  let touchCount = 0
  const touch = () => void touchCount++
  return {
    /** Event listeners for the element around the map and its overlays. */
    listeners: {
      onPointerdownCapture: touch,
      onWheelCapturePassive: touch,
      onKeydownCapture: touch,
      // Screen readers click without a pointer event.
      onClickCapture: touch,
    },
    /** Call this when the user changes the map from outside, for example with a button of the page. */
    touch,
    /** Returns a function that checks whether the map has stayed untouched since this call. */
    watchTouches: () => {
      const touchesBefore = touchCount
      return () => touchCount === touchesBefore
    },
  }
}

/**
 * Controls the centre of a map. A new place from the page moves it only if the user hasn't touched it, but always
 * becomes the target of "回到原位置".
 */
export function useMapPlace(getPoint: () => LonLat | undefined, getZoom: () => number) {
  const touches = useMapTouches()
  const isUntouched = touches.watchTouches()
  const view = shallowRef<MapView>()
  /** Point to which "回到原位置" returns. */
  const startPoint = shallowRef(getPoint() ?? getDefaultCentre())
  /** Point that the app, not the user, last moved the map to. The map opens there. */
  const centre = shallowRef(startPoint.value)

  function moveTo(point: LonLat, zoomLevel = getZoom()) {
    centre.value = point
    view.value?.moveTo(point, zoomLevel)
  }

  /** Moves the map to a point, to which "回到原位置" then returns. */
  function restartAt(point: LonLat) {
    startPoint.value = point
    moveTo(point)
  }

  watch(
    () => getPoint()?.join(),
    () => {
      const newPoint = getPoint()
      if (!newPoint) return
      if (isUntouched() && !isSamePlace(newPoint, centre.value)) restartAt(newPoint)
      else startPoint.value = newPoint
    },
  )

  return { ...touches, isUntouched, view, startPoint, centre, moveTo, restartAt }
}
