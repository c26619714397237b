import { computed, defineComponent, h, type PropType, ref, shallowRef, watch } from 'vue'
import type { RegionFeature } from '@/api/place/regionOutline'
import { outlineEdge } from '@/styles/drawnColours'
import { centreOf, isGeometry } from '../../place/map/engine/mapGeometry'
import FeatureMap from '../../place/map/feature/FeatureMap.vue'
import type { FeatureMapMethods, MapDrawing, MapStyles } from '../../place/map/feature/mapDrawing'
import { type MapPlace, pointOfPlace } from '../../place/map/mapRecords'

/** A plot, line or point. `mapData` is a GeoJSON FeatureCollection as a JSON string, in WGS-84. */
interface DrawItem {
  mapData?: string | null
  label?: string | null
  iData?: unknown
}

/** Fields of the page's record (`iData`) that determine how the map draws it. */
interface RecordStyle {
  typeColor?: string
  lineColor?: string
  isChecked?: boolean
}

interface MapRules {
  /** Fills plots in green if `isChecked` of their record is true. */
  showsChecked?: boolean
  /** A tap on a plot toggles its `isChecked` before the page gets the event. */
  tapTogglesPlot?: boolean
  placeStays?: boolean
  zoom?: number
  mapStyles?: MapStyles
}

type AnyRecord = Record<string, unknown>

/** Creates a `FeatureMap` with the props, events and method that code outside the app uses. */
const createFeatureMap = ({ showsChecked, tapTogglesPlot, ...rules }: MapRules) =>
  defineComponent({
    props: {
      location: { type: Object as PropType<MapPlace & { label?: string | null }> },
      regionLine: { type: Object as PropType<RegionFeature> },
      drawData: { type: Array as PropType<DrawItem[] | null>, default: () => [] },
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
      /** True after `updateCenterRef` has centred the map on a shape: new data is then ignored. */
      const isCentreFixed = ref(false)

      const toDrawing = ({ mapData, label, iData }: DrawItem): MapDrawing => {
        const item = iData && typeof iData === 'object' ? { ...iData } : iData
        const { typeColor: colour, lineColor: edge, isChecked }: RecordStyle = item ?? {}
        return { shape: mapData, label, colour, edge, chosen: showsChecked && isChecked, item }
      }
      // A late place must not reset the plots that the user has chosen meanwhile.
      watch(
        [() => props.drawData, isCentreFixed],
        () => {
          if (!isCentreFixed.value) drawings.value = (props.drawData ?? []).map(toDrawing)
        },
        { immediate: true, deep: true },
      )
      watch(
        [() => props.location, isCentreFixed],
        () => {
          // Ignores a place without coordinates.
          if (!isCentreFixed.value && pointOfPlace(props.location)) place.value = props.location
        },
        { immediate: true, deep: true },
      )

      function check(item: unknown, type: string) {
        if (!tapTogglesPlot || type !== 'Polygon') return emit('check', item ?? '')
        const { isChecked, ...record } = (item ?? {}) as RecordStyle & AnyRecord
        const toggledItem = { ...record, isChecked: !isChecked }
        drawings.value = drawings.value.map((drawing) =>
          drawing.item === item ? { ...drawing, item: toggledItem, chosen: !isChecked } : drawing,
        )
        emit('check', toggledItem)
      }

      expose({
        /** Centres the map on a GeoJSON geometry. New data is ignored until the next call with an empty `type`. */
        updateCenterRef(coordinates?: unknown, type = '') {
          isCentreFixed.value = type !== ''
          const geometry = { type, coordinates }
          if (isGeometry(geometry)) map.value?.goTo(centreOf(geometry), 16)
          else if (!type) map.value?.showAll()
        },
      })
      const mapProps = computed(() => ({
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
          ...mapProps.value,
          onChoose: check,
          onChoosePlace: () => emit('markerCheck', props.location),
        })
    },
  })

export const FarmTMapByAPP = createFeatureMap({
  showsChecked: true,
  tapTogglesPlot: true,
  placeStays: true,
})
export const SubsifyTMapByAPP = createFeatureMap({ showsChecked: true })
export const VillageTMapByAPP = createFeatureMap({})
export const VillageAMapByAPP = createFeatureMap({
  placeStays: true,
  zoom: 14,
  mapStyles: {
    plot: { color: outlineEdge, weight: 1, fillColor: 'red', fillOpacity: 0.8 },
    border: { weight: 1, dashArray: '10 10' },
  },
})
