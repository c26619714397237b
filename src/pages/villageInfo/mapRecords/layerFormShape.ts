import { readMapData } from '@/components/place/map/engine/mapGeometry'

/** A shape in a form: as it was stored, as it was drawn here, or none. */
export type FormShape = string | object | null

/** What was stored and holds no shape counts as none. */
export const storedShape = (stored: FormShape | undefined): FormShape =>
  stored && readMapData(stored).length ? stored : null

export const shapeText = (shape: FormShape | undefined) =>
  typeof shape === 'string' ? shape : JSON.stringify(shape ?? '').replace(/^""$/, '')

/** The collection itself, however it came. */
export const shapeRecord = (shape: FormShape) =>
  typeof shape === 'string' ? (JSON.parse(shape) as object) : shape
