import { expect, test } from 'vitest'
import { createPlatform } from '../core/platform'
import { type DictEntry, getDictionary } from '../data/dictionaries'
import { dictionaryTexts } from '../data/dictionariesTexts'
import { addDictionaryRoutes } from './dictionariesFeature'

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

test('returns several dictionaries in one response, an unknown one as an empty list', async () => {
  const platform = await createPlatform([addDictionaryRoutes])
  const reply = await platform.inject({
    path: '/base/api/sys/dict/lists',
    query: { dictTypes: JSON.stringify(['林种', '林种', '没有的']) },
  })
  expect(reply.json<{ data: object }>().data).toEqual({ 林种: getDictionary('林种'), 没有的: [] })
})
