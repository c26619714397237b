interface Entry {
  label: string
  children?: Entry[] | null
}

/**
 * Returns the label of the first entry in a tree whose property `key` has exactly this value, at any level. Empty if
 * there is none.
 */
export function findLabelInTree<Item extends Entry>(
  tree: Item[] | null | undefined,
  value: unknown,
  key: Exclude<keyof Item, 'label' | 'children'>,
): string {
  if (!Array.isArray(tree)) return ''
  for (const entry of tree) {
    if (entry[key] === value) return entry.label
    const childLabel = findLabelInTree(entry.children as Item[] | undefined, value, key)
    if (childLabel) return childLabel
  }
  return ''
}
