import { type MapData, readShape } from '@/components/place/map/editor/drawnShape'
import { readMapData } from '@/components/place/map/engine/mapGeometry'

/** Shape in a form: the stored value, an object if the user has drawn a new one, or null if there is none. */
export type FormShape = string | object | null

/** Returns the stored value, or null if it contains no shape. */
export const readStoredShape = (stored: FormShape | undefined): FormShape =>
  stored && readMapData(stored).length ? stored : null

export const stringifyShape = (shape: FormShape | undefined) =>
  typeof shape === 'string' ? shape : JSON.stringify(shape ?? '').replace(/^""$/, '')

/** Returns the shape as an object. Stored shapes are usually JSON strings. */
export const parseShape = (shape: FormShape) =>
  typeof shape === 'string' ? (JSON.parse(shape) as object) : shape

/** Whether the map editor has returned `initialShape` without a change, although perhaps in another format. */
export const isSameShape = (initialShape: object | null, drawnShape: object) =>
  !!initialShape &&
  JSON.stringify(readShape(initialShape)) === JSON.stringify(readShape(drawnShape))

/** Adds the record's other shapes to the drawn one: the map editor shows only the first shape. */
export function keepOtherShapes(initialShape: object | null, drawnShape: MapData): MapData {
  const { features = [] } = (initialShape ?? {}) as Partial<MapData>
  return { ...drawnShape, features: [...drawnShape.features, ...features.slice(1)] }
}
