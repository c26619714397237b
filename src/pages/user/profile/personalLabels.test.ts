import { expect, test } from 'vitest'
import { labelsToSave, storedSelection } from './personalLabels'

const entry = (id: string, label: string, children = [] as ReturnType<typeof plain>[]) => ({
  ...plain(id, label),
  children,
})
const plain = (id: string, label: string) => ({ id, dictCode: `code-${id}`, label })

const tags = [plain('1', '种粮'), plain('2', '养鱼'), plain('3', '直播')]
const classes = [
  entry('10', '农户', [plain('11', '种植大户')]),
  entry('20', '干部', [plain('21', '村支书'), plain('22', '网格员')]),
]

test('saves the stored labels first, in dictionary order, then the new ones', () => {
  const chosen = storedSelection(
    { userLabel: 'code-3,code-gone,code-1', secondLevelCode: 'code-22' },
    tags,
    classes,
  )
  expect(chosen).toEqual({ tags: ['1', '3'], identity: '22' })
  chosen.tags.push('2')
  expect(labelsToSave(chosen, null, tags, classes)).toEqual({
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
    const chosen = storedSelection(stored, tags, classes)
    expect(new Set(Object.values(labelsToSave(chosen, null, tags, classes)))).toEqual(new Set(['']))
  }
})

test('saves the stored labels unchanged if their dictionary is missing', () => {
  const stored = { userLabel: 'code-1', translatedLabel: '种粮', secondLevelCode: 'code-22' }
  const save = (known: typeof tags, offered: typeof classes) =>
    labelsToSave(storedSelection(stored, known, offered), stored, known, offered)
  expect(save([], [])).toMatchObject(stored)
  expect(save([], classes)).toMatchObject({ ...stored, firstLevelCode: 'code-20' })
  expect(save([plain('2', '养鱼')], [])).toMatchObject({
    userLabel: '',
    secondLevelCode: 'code-22',
  })
})

test('finds single codes that arrive as numbers', () => {
  const coded = (id: string, dictCode: string) => ({ ...plain(id, id), dictCode })
  const offered = [entry('10', '农户', [coded('11', '8')])]
  const chosen = storedSelection({ userLabel: 7, secondLevelCode: 8 }, [coded('1', '7')], offered)
  expect(chosen).toEqual({ tags: ['1'], identity: '11' })
})
