/** An item of a cascader, such as a region. `list` holds its children, unless the page supplies them on request. */
export interface CascadeItem {
  text: string
  value: string
  list?: CascadeItem[]
}

/**
 * A chosen item with its index in its level. `list` holds all items of that level, to show them when the cascader opens
 * again.
 */
export interface CascadeChoice extends CascadeItem {
  index: number
  scrollViewId: string
  list: CascadeItem[]
}

/** Latest choice. `layer`: zero-based level. */
export interface CascadePick extends CascadeChoice {
  layer: number
}

/** A preset path: choices, or plain texts that are only shown. */
type CascadePreset = (Partial<CascadeChoice> | string | number)[]

export interface CascadeSource {
  /** The first level. */
  itemList?: CascadeItem[]
  /** The page supplies each next level in `receiveData`, after `inputChange`. */
  request?: boolean
  receiveData?: CascadeItem[]
  defaultItemList?: CascadePreset
  /** Loads the first level again after a failure. */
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
