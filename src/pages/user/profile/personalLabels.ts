import type { UserLabels } from '@/api/people/accountCalls'
import { type DictItem, findDictItem } from '@/api/platform/dictionary'

/** The user's choices, as ids of dictionary entries. */
interface ChosenLabels {
  /** In the order of choice. */
  tags: string[]
  /** Empty if none is chosen. */
  identity: string
}

/** Labels as the server returns them: a single code may arrive as a number. */
type StoredLabels = Partial<Record<keyof UserLabels, string | number | null>> | null

/** Returns the identities to choose from: the entries of the second level. The first level only groups them. */
export const identitiesIn = (classes: DictItem[]) =>
  classes.flatMap(({ children }) => children ?? [])

/** Returns the stored labels that the dictionaries still contain. */
export function storedSelection(
  stored: StoredLabels,
  tags: DictItem[],
  classes: DictItem[],
): ChosenLabels {
  const codes = String(stored?.userLabel ?? '').split(',')
  const identity = findDictItem(identitiesIn(classes), stored?.secondLevelCode)
  return {
    tags: tags.filter(({ dictCode }) => codes.includes(dictCode)).map(({ id }) => id),
    identity: identity?.id ?? '',
  }
}

const tagFields = ['userLabel', 'translatedLabel'] as const
const identityFields = [
  ...(['classifyFirstLevelLabel', 'classifySecondLevelLabel'] as const),
  ...(['firstLevelCode', 'secondLevelCode'] as const),
]

/** Returns the labels to save. If a dictionary is empty, the user had no choice, so the stored labels stay. */
export function labelsToSave(
  chosen: ChosenLabels,
  stored: StoredLabels,
  tags: DictItem[],
  classes: DictItem[],
): UserLabels {
  const chosenTags = chosen.tags.flatMap((id) => tags.find((tag) => tag.id === id) ?? [])
  const isIdentity = ({ id }: DictItem) => id === chosen.identity
  const identityGroup = classes.find(({ children }) => children?.some(isIdentity))
  const identityEntry = identityGroup?.children?.find(isIdentity)
  const labels: UserLabels = {
    userLabel: chosenTags.map(({ dictCode }) => dictCode).join(),
    translatedLabel: chosenTags.map(({ label }) => label).join(),
    classifySecondLevelLabel: identityEntry?.label ?? '',
    classifyFirstLevelLabel: identityGroup?.label ?? '',
    secondLevelCode: identityEntry?.dictCode ?? '',
    firstLevelCode: identityGroup?.dictCode ?? '',
  }
  const unchangedFields = [
    ...(tags.length ? [] : tagFields),
    ...(identitiesIn(classes).length ? [] : identityFields),
  ]
  for (const field of unchangedFields) labels[field] = String(stored?.[field] ?? '')
  return labels
}
