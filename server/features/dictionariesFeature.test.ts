import { expect, test } from 'vitest'
import { createPlatform } from '../core/platform'
import { type DictEntry, dictionary } from '../data/dictionaries'
import { dictionaryTexts } from '../data/dictionariesTexts'
import { dictionaries } from './dictionariesFeature'

const all = (list: DictEntry[]): DictEntry[] =>
  list.flatMap((entry) => [entry, ...all(entry.children)])

test('no dictionary has an id or a code twice, nor an entry without a label', () => {
  const faulty = Object.keys(dictionaryTexts).filter((name) => {
    const entries = all(dictionary(name))
    const different = (key: 'id' | 'dictCode') => new Set(entries.map((entry) => entry[key])).size
    return (
      !entries.every(({ id, label }) => /^\d{19}$/.test(id) && label) ||
      different('id') < entries.length ||
      different('dictCode') < entries.length
    )
  })
  expect(faulty).toEqual([])
})

test('each kind of resource names a unit group that exists', () => {
  const groups = dictionary('产权资源数量单位').map(({ dictCode }) => dictCode)
  const kinds = dictionary('产权资源品种').flatMap(({ children }) => children)
  expect(kinds.filter(({ dictDesc }) => !groups.includes(dictDesc))).toEqual([])
})

test('several dictionaries in one call; an unknown one is there and empty', async () => {
  const platform = await createPlatform([dictionaries])
  const reply = await platform.inject({
    path: '/base/api/sys/dict/lists',
    query: { dictTypes: JSON.stringify(['林种', '林种', '没有的']) },
  })
  expect(reply.json<{ data: object }>().data).toEqual({ 林种: dictionary('林种'), 没有的: [] })
})
