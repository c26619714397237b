interface Entry {
  label: string
  children?: Entry[] | null
}

/**
 * The label of the dictionary entry whose `key` holds exactly this value, at any level: each entry comes before
 * those below it. Empty where there is none.
 */
export function labelInTree<Item extends Entry>(
  tree: Item[] | null | undefined,
  value: unknown,
  key: Exclude<keyof Item, 'label' | 'children'>,
): string {
  if (!Array.isArray(tree)) return ''
  for (const entry of tree) {
    if (entry[key] === value) return entry.label
    const below = labelInTree(entry.children as Item[] | undefined, value, key)
    if (below) return below
  }
  return ''
}
