import { computed, shallowRef, watch } from 'vue'
import { getLocationByAddress } from '@/api/place/geocoding'
import type { ProjectPlot, TradingProject } from '@/api/trading/tradingProjectCalls'
import { readRecord } from '@/app/pageLink'
import { ringCentroid } from '@/components/place/map/engine/mapGeometry'
import { knownPointOf, type MapRegion, pointOf, ringsOf } from '@/components/place/map/mapRecords'
import type { LonLat } from '@/utils/coordinates'
import { parseOutlineRings } from '@/utils/parseOutlineRings'
import type { ProjectDetail } from './projectLoader'

const toMapRegion = (ring: unknown, index: number): MapRegion => ({
  id: index + 1,
  rangeList: JSON.stringify(ring),
})

/** Returns the outer ring of a polygon; undefined for other shapes, such as lines. */
function ringOf({ geoJson }: ProjectPlot) {
  const shape = readRecord<{ type?: string; coordinates?: unknown[] }>(geoJson)
  return shape?.type === 'Polygon' ? shape.coordinates?.[0] : undefined
}

/** Returns a project's outlines (`processMapPolygon`): the surveyed ones, or else those in its record. */
export function outlinesOf({ jzd }: TradingProject, plots: ProjectPlot[]) {
  const surveyedRings = plots.map(ringOf).filter((ring) => ring !== undefined)
  const rings = surveyedRings.length || !jzd ? surveyedRings : parseOutlineRings(jzd)
  return rings.map(toMapRegion)
}

/**
 * Returns a project's place on the map, in WGS-84: the position in its record, or else the centre of its outline, or else
 * the geocoded address. Geocoders know only the village, which may be kilometres away.
 */
export function useProjectPlace(
  detail: () => Pick<ProjectDetail, 'project' | 'outlines'> | undefined,
) {
  const geocodedPoint = shallowRef<LonLat>()
  const project = () => detail()?.project
  const recordedPoint = computed(() => {
    const [ring] = ringsOf(detail()?.outlines ?? [], true)
    return knownPointOf(project()) ?? (ring && ringCentroid(ring))
  })
  // Each reload of the project repeats a failed search.
  watch(project, async (loadedProject) => {
    if (recordedPoint.value || geocodedPoint.value || !loadedProject?.xxdz) return
    const { data } = await getLocationByAddress(loadedProject.xxdz).catch(() => ({
      data: undefined,
    }))
    geocodedPoint.value ??= pointOf(data?.location?.lon, data?.location?.lat)
  })
  return computed(() => {
    const point = recordedPoint.value ?? geocodedPoint.value
    if (!point) return undefined
    const [longitude, latitude] = point
    const { id = '', xxdz } = project() ?? {}
    return {
      centre: { longitude, latitude },
      markers: [{ id, iconLocation: point, iconName: '地名标志', sight: xxdz }],
    }
  })
}
