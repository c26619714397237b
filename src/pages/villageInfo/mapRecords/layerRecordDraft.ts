import type { FormShape } from './layerFormShape'

/** What the forms of plans, sights and homestays ask for, under one name each. */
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

/** A record to change, as the map handed it over. */
export type StoredDraft = {
  [field in keyof Omit<LayerDraft, 'code' | 'mapData'>]?: string | null
} & {
  id?: string
  mapData?: string | null
  kindText?: string | null
  /** Its colour on the map. */
  typeColor?: string
}

/** How a form calls things. */
export interface LayerWords {
  /** What its title names. */
  subject: string
  kind?: string
  title: string
  titleHint: string
  picture: string
  content: string
  shapeMissing: string
}
