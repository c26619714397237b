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

const turned = (value: unknown): unknown => {
  if (!Array.isArray(value)) return value
  return Array.isArray(value[0]) ? value.map(turned) : [value[1], value[0]]
}

const shapeOf = ({ type, mapData }: DrawData) =>
  readShape({ features: [{ geometry: { type, coordinates: turned(mapData) } }] })

const latLng = ([lng, lat]: LonLat): LatLng => ({ lat, lng })

/** Converts a point to one position, a line to a list of positions, and a polygon to a list of rings. */
function layerOf({ type, coordinates }: Geometry) {
  if (type === 'Point') return latLng(coordinates)
  return type === 'LineString'
    ? coordinates.map(latLng)
    : coordinates.map((ring) => ring.map(latLng))
}

/** `ShapeEditor` under its agreed names, with the agreed props and event. */
const shapeEditor = (types: ShapeType[]) =>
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
          shape: shapeOf(props.drawData),
          satellite: props.mapType === 'img_w',
          height: props.height,
          onSave: (shape: Geometry) => emit('submit', { layers: [layerOf(shape)] }),
        }),
  })

export const FarmTMapEditorByAPP = shapeEditor(['Polygon'])
export const VillageTMapEditorByAPP = shapeEditor(['Point', 'LineString', 'Polygon'])
