interface Entry {
  label: string
  children?: Entry[] | null
}

/**
 * Returns the label of the dictionary entry whose `key` has exactly this value, at any level. Each entry is checked
 * before its children. Empty if there is none.
 */
export function labelInTree<Item extends Entry>(
  tree: Item[] | null | undefined,
  value: unknown,
  key: Exclude<keyof Item, 'label' | 'children'>,
): string {
  if (!Array.isArray(tree)) return ''
  for (const entry of tree) {
    if (entry[key] === value) return entry.label
    const childLabel = labelInTree(entry.children as Item[] | undefined, value, key)
    if (childLabel) return childLabel
  }
  return ''
}
