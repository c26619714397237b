/** A region as cascaders take it. `list` holds what lies below, unless the page supplies that on request. */
export interface CascadeItem {
  text: string
  value: string
  list?: CascadeItem[]
}

/** A chosen item with its place in its level, whose items `list` holds: so a later opening can show them. */
export interface CascadeChoice extends CascadeItem {
  index: number
  scrollViewId: string
  list: CascadeItem[]
}

/** The item just chosen; `layer` counts from 0. */
export interface CascadePick extends CascadeChoice {
  layer: number
}

/** A path given in advance: choices, or bare texts that are only shown. */
type CascadePreset = (Partial<CascadeChoice> | string | number)[]

export interface CascadeSource {
  /** The first level. */
  itemList?: CascadeItem[]
  /** The page supplies each next level in `receiveData`, after `inputChange`. */
  request?: boolean
  receiveData?: CascadeItem[]
  defaultItemList?: CascadePreset
  /** Where the first level could not be loaded, this asks for it again. */
  reload?: (() => unknown) | undefined
}

export const choiceAt = (list: CascadeItem[], index: number): CascadeChoice => ({
  index,
  scrollViewId: `id__${index}`,
  text: list[index]?.text ?? '',
  value: list[index]?.value ?? '',
  list,
})

export const pathText = (path: CascadePreset) =>
  path
    .map((item) => (typeof item === 'object' ? (item.text ?? '') : String(item)))
    .filter(Boolean)
    .join('/')
