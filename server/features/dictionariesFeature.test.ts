import { expect, test } from 'vitest'
import { type DictEntry, getDictionary } from '../data/dictionaries'
import { dictionaryTexts } from '../data/dictionariesTexts'

const flattenEntries = (list: DictEntry[]): DictEntry[] =>
  list.flatMap((entry) => [entry, ...flattenEntries(entry.children)])

test('no dictionary has a duplicate id or code, or an entry without a label', () => {
  const faultyDictionaries = Object.keys(dictionaryTexts).filter((name) => {
    const entries = flattenEntries(getDictionary(name))
    const countDifferent = (key: 'id' | 'dictCode') =>
      new Set(entries.map((entry) => entry[key])).size
    return (
      !entries.every(({ id, label }) => /^\d{19}$/.test(id) && label) ||
      countDifferent('id') < entries.length ||
      countDifferent('dictCode') < entries.length
    )
  })
  expect(faultyDictionaries).toEqual([])
})

test('each resource type refers to an existing unit group', () => {
  const groups = getDictionary('产权资源数量单位').map(({ dictCode }) => dictCode)
  const kinds = getDictionary('产权资源品种').flatMap(({ children }) => children)
  expect(kinds.filter(({ dictDesc }) => !groups.includes(dictDesc))).toEqual([])
})
