import type { DictItem } from '@/api/platform/dictionary'

/** A product class as pages keep it: its labels and the codes to filter by. */
export interface ProductClass {
  firstText: string
  secondText: string
  firstCode: string
  secondCode: string
}

type StoredClass = Partial<Record<keyof ProductClass, string | number | null>>

const textOf = (known: string | number | null | undefined) => String(known ?? '')

/** Fills in fields missing in forms and links, and converts numeric codes in records to strings. */
export const wholeClass = ({
  firstText,
  secondText,
  firstCode,
  secondCode,
}: StoredClass): ProductClass => ({
  firstText: textOf(firstText),
  secondText: textOf(secondText),
  firstCode: textOf(firstCode),
  secondCode: textOf(secondCode),
})

export const noClass = wholeClass({})

export const classOf = (first: DictItem, second?: DictItem): ProductClass => ({
  firstText: first.label,
  secondText: second?.label ?? '',
  firstCode: first.dictCode,
  secondCode: second?.dictCode ?? '',
})

export const classText = ({ firstText, secondText }: ProductClass) =>
  [firstText, secondText].filter(Boolean).join('/')

/** Every class whose own name contains the text, in the tree's order. */
export function findClasses(text: string, tree: DictItem[], parent?: DictItem): ProductClass[] {
  return tree.flatMap((entry) => {
    const found = parent ? classOf(parent, entry) : classOf(entry)
    const lowerClasses = findClasses(text, entry.children ?? [], entry)
    return entry.label.includes(text) ? [found, ...lowerClasses] : lowerClasses
  })
}

/** Returns the class in a page's answer: an empty class if nothing was chosen, undefined if it isn't an object. */
export function parseProductClass(answer: unknown): ProductClass | undefined {
  if (typeof answer !== 'object' || answer === null) return undefined
  const answeredClass = wholeClass(answer)
  if (answeredClass.secondText && answeredClass.secondCode) return answeredClass
  const isFirst =
    answeredClass.firstText &&
    answeredClass.firstCode &&
    !answeredClass.secondText &&
    !answeredClass.secondCode
  return isFirst ? answeredClass : noClass
}
