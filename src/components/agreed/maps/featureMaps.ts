import { computed, defineComponent, h, type PropType, ref, shallowRef, watch } from 'vue'
import type { RegionFeature } from '@/api/place/regionOutline'
import { outlineEdge } from '@/styles/drawnColours'
import { isGeometry, pointsOf, ringCentroid } from '../../place/map/engine/mapGeometry'
import FeatureMap from '../../place/map/feature/FeatureMap.vue'
import type { FeatureMapMethods, MapDrawing, MapStyles } from '../../place/map/feature/mapDrawing'
import { type MapPlace, placePoint } from '../../place/map/mapRecords'

/** A plot, line or point: `mapData` is the JSON text of a GeoJSON FeatureCollection, WGS-84. */
interface DrawItem {
  mapData?: string | null
  label?: string | null
  iData?: unknown
}

/** Members of the page's record (`iData`) that the map reads. */
interface DrawLook {
  typeColor?: string
  lineColor?: string
  isChecked?: boolean
}

interface Rules {
  /** Draws plots green if their record has `isChecked`. */
  choice?: boolean
  /** A tap toggles the plot's `isChecked` before the page gets the event. */
  tapChooses?: boolean
  placeStays?: boolean
  zoom?: number
  mapStyles?: MapStyles
}

type Given = Record<string, unknown>

/** `FeatureMap` under its agreed names, with the agreed props and events. */
const featureMap = ({ choice, tapChooses, ...rules }: Rules) =>
  defineComponent({
    props: {
      location: { type: Object as PropType<MapPlace & { label?: string | null }> },
      regionLine: { type: Object as PropType<RegionFeature> },
      drawData: { type: Array as PropType<DrawItem[]>, default: () => [] },
      mapType: { type: String, default: 'vec_w' },
      height: { type: String, default: '85vh' },
      readOnly: Boolean,
      logoShow: { type: Boolean, default: true },
    },
    emits: ['check', 'markerCheck'],
    setup(props, { emit, expose }) {
      const map = ref<FeatureMapMethods>()
      const drawings = shallowRef<MapDrawing[]>([])
      const place = shallowRef<typeof props.location>()
      /** Whether one shape stays centred and new data is ignored. */
      const staying = ref(false)

      const drawingOf = ({ mapData, label, iData }: DrawItem): MapDrawing => {
        const item = iData && typeof iData === 'object' ? { ...iData } : iData
        const { typeColor: colour, lineColor: edge, isChecked }: DrawLook = item ?? {}
        return { shape: mapData, label, colour, edge, chosen: choice && isChecked, item }
      }
      watch(
        [() => props.drawData, () => props.location, staying],
        () => {
          if (staying.value) return
          drawings.value = props.drawData.map(drawingOf)
          // Ignores a place without coordinates.
          if (placePoint(props.location)?.every(Boolean)) place.value = props.location
        },
        { immediate: true, deep: true },
      )

      function check(item: unknown, type: string) {
        if (!tapChooses || type !== 'Polygon') return emit('check', item ?? '')
        const { isChecked, ...record } = (item ?? {}) as DrawLook & Given
        const turned = { ...record, isChecked: !isChecked }
        drawings.value = drawings.value.map((drawing) =>
          drawing.item === item ? { ...drawing, item: turned, chosen: !isChecked } : drawing,
        )
        emit('check', turned)
      }

      expose({
        /** Centres a GeoJSON geometry, and ignores new data until called with an empty `type`. */
        updateCenterRef(coordinates?: unknown, type = '') {
          staying.value = type !== ''
          const geometry = { type, coordinates }
          if (isGeometry(geometry)) map.value?.goTo(ringCentroid(pointsOf(geometry)), 16)
          else if (!type) map.value?.showAll()
        },
      })
      const shown = computed(() => ({
        ...rules,
        place: place.value,
        border: props.regionLine,
        drawings: drawings.value,
        satellite: props.mapType === 'img_w',
        height: props.height,
        readOnly: props.readOnly,
        credit: props.logoShow,
      }))
      return () =>
        h(FeatureMap, {
          ref: map,
          ...shown.value,
          onChoose: check,
          onChoosePlace: () => emit('markerCheck', props.location),
        })
    },
  })

export const FarmTMapByAPP = featureMap({ choice: true, tapChooses: true, placeStays: true })
export const SubsifyTMapByAPP = featureMap({ choice: true })
export const VillageTMapByAPP = featureMap({})
export const VillageAMapByAPP = featureMap({
  placeStays: true,
  zoom: 14,
  mapStyles: {
    plot: { color: outlineEdge, weight: 1, fillColor: 'red', fillOpacity: 0.8 },
    border: { weight: 1, dashArray: '10 10' },
  },
})
