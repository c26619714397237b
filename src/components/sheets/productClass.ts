import type { DictItem } from '@/api/platform/dictionary'

/** A product class on two levels: the labels to show and the codes to store. */
export interface ProductClass {
  firstText: string
  secondText: string
  firstCode: string
  secondCode: string
}

type StoredClass = Partial<Record<keyof ProductClass, string | number | null>>

const toText = (value: string | number | null | undefined) => String(value ?? '')

/** Converts the class of a record, form or link: fills in missing fields, and converts numeric codes to strings. */
export const toProductClass = ({
  firstText,
  secondText,
  firstCode,
  secondCode,
}: StoredClass): ProductClass => ({
  firstText: toText(firstText),
  secondText: toText(secondText),
  firstCode: toText(firstCode),
  secondCode: toText(secondCode),
})

export const emptyClass = toProductClass({})

export const createProductClass = (first: DictItem, second?: DictItem): ProductClass => ({
  firstText: first.label,
  secondText: second?.label ?? '',
  firstCode: first.dictCode,
  secondCode: second?.dictCode ?? '',
})

export const getClassText = ({ firstText, secondText }: ProductClass) =>
  [firstText, secondText].filter(Boolean).join('/')

/** Returns every class whose own name contains the text, in the tree's order. */
export function findClasses(text: string, tree: DictItem[], parent?: DictItem): ProductClass[] {
  return tree.flatMap((entry) => {
    const ownClass = parent ? createProductClass(parent, entry) : createProductClass(entry)
    const lowerClasses = findClasses(text, entry.children ?? [], entry)
    return entry.label.includes(text) ? [ownClass, ...lowerClasses] : lowerClasses
  })
}

/**
 * Returns the first-level or second-level class that a page returned: an empty one if its label or code is missing,
 * undefined if it isn't an object.
 */
export function parseProductClass(answer: unknown): ProductClass | undefined {
  if (typeof answer !== 'object' || answer === null) return undefined
  const chosenClass = toProductClass(answer)
  if (chosenClass.secondText && chosenClass.secondCode) return chosenClass
  const isFirstLevel =
    chosenClass.firstText &&
    chosenClass.firstCode &&
    !chosenClass.secondText &&
    !chosenClass.secondCode
  return isFirstLevel ? chosenClass : emptyClass
}
