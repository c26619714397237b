import { readMapData } from '@/components/place/map/engine/mapGeometry'

/** Shape in a form: as stored, as drawn here, or null. */
export type FormShape = string | object | null

/** Returns null for a stored value that contains no shape. */
export const storedShape = (stored: FormShape | undefined): FormShape =>
  stored && readMapData(stored).length ? stored : null

export const shapeText = (shape: FormShape | undefined) =>
  typeof shape === 'string' ? shape : JSON.stringify(shape ?? '').replace(/^""$/, '')

/** Returns the shape as an object, also if it was stored as a string. */
export const shapeRecord = (shape: FormShape) =>
  typeof shape === 'string' ? (JSON.parse(shape) as object) : shape
