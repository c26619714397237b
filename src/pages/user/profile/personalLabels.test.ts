import { expect, test } from 'vitest'
import { getLabelsToSave, getStoredSelection } from './personalLabels'

const createGroup = (
  id: string,
  label: string,
  children = [] as ReturnType<typeof createEntry>[],
) => ({
  ...createEntry(id, label),
  children,
})
const createEntry = (id: string, label: string) => ({ id, dictCode: `code-${id}`, label })

const tags = [createEntry('1', '种粮'), createEntry('2', '养鱼'), createEntry('3', '直播')]
const classes = [
  createGroup('10', '农户', [createEntry('11', '种植大户')]),
  createGroup('20', '干部', [createEntry('21', '村支书'), createEntry('22', '网格员')]),
]

test('saves the stored labels first, in dictionary order, then the new ones', () => {
  const selection = getStoredSelection(
    { userLabel: 'code-3,code-gone,code-1', secondLevelCode: 'code-22' },
    tags,
    classes,
  )
  expect(selection).toEqual({ tags: ['1', '3'], identity: '22' })
  selection.tags.push('2')
  expect(getLabelsToSave(selection, null, tags, classes)).toEqual({
    userLabel: 'code-1,code-3,code-2',
    translatedLabel: '种粮,直播,养鱼',
    classifyFirstLevelLabel: '干部',
    classifySecondLevelLabel: '网格员',
    firstLevelCode: 'code-20',
    secondLevelCode: 'code-22',
  })
})

test('a user without stored labels has no selection and sends empty strings', () => {
  for (const stored of [null, {}, { userLabel: '', secondLevelCode: '' }]) {
    const selection = getStoredSelection(stored, tags, classes)
    expect(new Set(Object.values(getLabelsToSave(selection, null, tags, classes)))).toEqual(
      new Set(['']),
    )
  }
})

test('keeps the stored labels if their dictionary is empty', () => {
  const stored = { userLabel: 'code-1', translatedLabel: '种粮', secondLevelCode: 'code-22' }
  const save = (tagEntries: typeof tags, classEntries: typeof classes) =>
    getLabelsToSave(
      getStoredSelection(stored, tagEntries, classEntries),
      stored,
      tagEntries,
      classEntries,
    )
  expect(save([], [])).toMatchObject(stored)
  expect(save([], classes)).toMatchObject({ ...stored, firstLevelCode: 'code-20' })
  expect(save([createEntry('2', '养鱼')], [])).toMatchObject({
    userLabel: '',
    secondLevelCode: 'code-22',
  })
})

test('selects stored labels whose codes arrive as numbers', () => {
  const createEntryWithCode = (id: string, dictCode: string) => ({
    ...createEntry(id, id),
    dictCode,
  })
  const classEntries = [createGroup('10', '农户', [createEntryWithCode('11', '8')])]
  const selection = getStoredSelection(
    { userLabel: 7, secondLevelCode: 8 },
    [createEntryWithCode('1', '7')],
    classEntries,
  )
  expect(selection).toEqual({ tags: ['1'], identity: '11' })
})
