import type { FormShape } from './layerFormShape'

/** Data of the forms for plans, culture records and homestays, with the same field names for all three. */
export interface LayerDraft {
  /** Region code of the village. */
  code?: string
  kind: string
  title: string
  /** Name and phone number of the contact person. */
  person: string
  phone: string
  picture: string
  /** Rich text. */
  content: string
  mapData: FormShape
}

/** Fields of the record to change, from the record that the map has passed. */
export type StoredDraft = {
  [field in keyof Omit<LayerDraft, 'code' | 'mapData'>]?: string | null
} & {
  id?: string
  mapData?: string | null
  kindText?: string | null
  /** The record's colour on the map. */
  typeColor?: string
}

/** Texts of the form that depend on the layer: mostly field labels. */
export interface LayerTexts {
  /** Part of the page's title, such as "规划信息". */
  subject: string
  kind?: string
  title: string
  titlePlaceholder: string
  picture: string
  content: string
  /** Error text if the user has drawn no shape. */
  shapeMissingText: string
}
