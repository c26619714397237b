import type { FormShape } from './layerFormShape'

/** Data of the forms for plans, sights and homestays, with the same names for all three. */
export interface LayerDraft {
  /** Region code of the village. */
  code?: string
  kind: string
  title: string
  /** Contact: name and telephone. */
  person: string
  phone: string
  picture: string
  /** Rich text. */
  content: string
  mapData: FormShape
}

/** Record to change, as passed by the map. */
export type StoredDraft = {
  [field in keyof Omit<LayerDraft, 'code' | 'mapData'>]?: string | null
} & {
  id?: string
  mapData?: string | null
  kindText?: string | null
  /** Its colour on the map. */
  typeColor?: string
}

/** Texts of a form that depend on the layer. */
export interface LayerTexts {
  /** Part of the page's title, such as "规划信息". */
  subject: string
  kind?: string
  title: string
  titleHint: string
  picture: string
  content: string
  shapeMissing: string
}
