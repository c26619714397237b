import type { UserLabels } from '@/api/people/accountCalls'
import { type DictItem, findDictItem } from '@/api/platform/dictionary'

/** Labels selected on the page, as ids of dictionary entries. */
interface SelectedLabels {
  /** At first the stored tags, in the order of the dictionary. Each tag that the user selects is added at the end. */
  tags: string[]
  /** Empty if none is selected. */
  identity: string
}

/** Labels as the server returns them: a single code may arrive as a number. */
type StoredLabels = Partial<Record<keyof UserLabels, string | number | null>> | null

/** Returns the identities that the user can select: the second level of the dictionary. The first only groups them. */
export const getIdentities = (classes: DictItem[]) =>
  classes.flatMap(({ children }) => children ?? [])

/** Returns the initial selection: the stored labels that the dictionaries still contain. */
export function getStoredSelection(
  stored: StoredLabels,
  tags: DictItem[],
  classes: DictItem[],
): SelectedLabels {
  const codes = String(stored?.userLabel ?? '').split(',')
  const identity = findDictItem(getIdentities(classes), stored?.secondLevelCode)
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

/** Returns the labels to save. If a dictionary is empty, the user couldn't select any, so the stored labels stay. */
export function getLabelsToSave(
  selection: SelectedLabels,
  stored: StoredLabels,
  tags: DictItem[],
  classes: DictItem[],
): UserLabels {
  const selectedTags = selection.tags.flatMap((id) => tags.find((tag) => tag.id === id) ?? [])
  const isSelectedIdentity = ({ id }: DictItem) => id === selection.identity
  const identityGroup = classes.find(({ children }) => children?.some(isSelectedIdentity))
  const identityEntry = identityGroup?.children?.find(isSelectedIdentity)
  const labels: UserLabels = {
    userLabel: selectedTags.map(({ dictCode }) => dictCode).join(),
    translatedLabel: selectedTags.map(({ label }) => label).join(),
    classifySecondLevelLabel: identityEntry?.label ?? '',
    classifyFirstLevelLabel: identityGroup?.label ?? '',
    secondLevelCode: identityEntry?.dictCode ?? '',
    firstLevelCode: identityGroup?.dictCode ?? '',
  }
  const unchangedFields = [
    ...(tags.length ? [] : tagFields),
    ...(getIdentities(classes).length ? [] : identityFields),
  ]
  for (const field of unchangedFields) labels[field] = String(stored?.[field] ?? '')
  return labels
}
