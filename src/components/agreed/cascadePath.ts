/** Item of a cascader, such as a region. `list` holds its children, unless the page supplies them on request. */
export interface CascadeItem {
  text: string
  value: string
  list?: CascadeItem[]
}

/**
 * Chosen item with its index in its level. `list` holds all items of that level, so that the cascader can show them
 * when it opens again.
 */
export interface CascadeChoice extends CascadeItem {
  index: number
  scrollViewId: string
  list: CascadeItem[]
}

/** Item just chosen, or the last preset one when the cascader opens. `layer` is the index of its level, from 0. */
export interface CascadePick extends CascadeChoice {
  layer: number
}

/** Preset path. Plain texts in it are only displayed: the cascader doesn't open with them. */
type CascadePreset = (Partial<CascadeChoice> | string | number)[]

export interface CascadeSource {
  /** Items of the first level. */
  itemList?: CascadeItem[]
  /** True: on `inputChange`, the page loads the items of the next level and supplies them in `receiveData`. */
  request?: boolean
  receiveData?: CascadeItem[]
  defaultItemList?: CascadePreset
  /** Loads the first level again. Set it only after a failure: the cascader then offers to retry. */
  reload?: (() => unknown) | undefined
}

export const createChoice = (list: CascadeItem[], index: number): CascadeChoice => ({
  index,
  scrollViewId: `id__${index}`,
  text: list[index]?.text ?? '',
  value: list[index]?.value ?? '',
  list,
})

export const formatPath = (path: CascadePreset) =>
  path
    .map((item) => (typeof item === 'object' ? (item.text ?? '') : String(item)))
    .filter(Boolean)
    .join('/')
