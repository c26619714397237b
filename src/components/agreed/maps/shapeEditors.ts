import { defineComponent, h, type PropType } from 'vue'
import type { LonLat } from '@/utils/coordinates'
import { readShape } from '../../place/map/editor/drawnShape'
import ShapeEditor from '../../place/map/editor/ShapeEditor.vue'
import type { ShapeType } from '../../place/map/editor/useShapeDraft'
import type { Geometry } from '../../place/map/engine/mapGeometry'
import type { MapPlace } from '../../place/map/mapRecords'

interface LatLng {
  lat: number
  lng: number
}

/** Type and coordinates of a GeoJSON geometry, latitude first; empty if there is no shape to edit. */
interface DrawData {
  type?: string
  mapData?: unknown
}

const swapLatLon = (value: unknown): unknown => {
  if (!Array.isArray(value)) return value
  return Array.isArray(value[0]) ? value.map(swapLatLon) : [value[1], value[0]]
}

const toShape = ({ type, mapData }: DrawData) =>
  readShape({ features: [{ geometry: { type, coordinates: swapLatLon(mapData) } }] })

const toLatLng = ([lng, lat]: LonLat): LatLng => ({ lat, lng })

/** Converts a point to one position, a line to a list of positions, and a polygon to a list of rings. */
function toLayer({ type, coordinates }: Geometry) {
  if (type === 'Point') return toLatLng(coordinates)
  return type === 'LineString'
    ? coordinates.map(toLatLng)
    : coordinates.map((ring) => ring.map(toLatLng))
}

/** Creates a `ShapeEditor` with the props and the event that code outside the app uses. */
const createShapeEditor = (types: ShapeType[]) =>
  defineComponent({
    props: {
      location: { type: Object as PropType<MapPlace> },
      drawData: { type: Object as PropType<DrawData>, default: () => ({}) },
      mapType: { type: String, default: 'vec_w' },
      height: { type: String, default: '85vh' },
    },
    emits: ['submit'],
    setup:
      (props, { emit }) =>
      () =>
        h(ShapeEditor, {
          types,
          initialPlace: props.location,
          shape: toShape(props.drawData),
          satellite: props.mapType === 'img_w',
          height: props.height,
          onSave: (shape: Geometry) => emit('submit', { layers: [toLayer(shape)] }),
        }),
  })

export const FarmTMapEditorByAPP = createShapeEditor(['Polygon'])
export const VillageTMapEditorByAPP = createShapeEditor(['Point', 'LineString', 'Polygon'])
