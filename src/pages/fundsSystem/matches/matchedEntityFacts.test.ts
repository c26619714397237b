/*
 * Checks which facts appear for a natural person and for an entity whose type is not in the
 * dictionary, using a small dictionary with one nested industry.
 */
import { expect, test } from 'vitest'
import type { DictItem } from '@/api/platform/dictionary'
import { getEntityFacts } from './matchedEntityFacts'

/**
 * One id fills both keys, because entity types are looked up by `id` and industries by `dictCode`.
 */
const createEntry = (id: string, label: string) => ({ id, dictCode: id, label }) as DictItem
const dictionaries = {
  经营主体类型: [createEntry('1', '自然人'), createEntry('2', '公司')],
  所属行业: [
    { ...createEntry('01', '农业'), children: [createEntry('0101', '谷物')] },
    createEntry('02', '林业'),
  ],
}
const getFactsByLabel = (entity: Parameters<typeof getEntityFacts>[0]) =>
  Object.fromEntries(
    getEntityFacts(entity, dictionaries).map(({ label, value, tags }) => [label, tags ?? value]),
  )

test('shows no business licence for a natural person', () => {
  const facts = getFactsByLabel({
    xz: '1',
    jyztmc: '禾春生',
    sshy: '["0101","09","02"]',
    tag: 'broken',
  })
  // "0101" is found one level down, "09" has no entry and is dropped, and the unreadable `tag`
  // becomes an empty list.
  expect(Object.keys(facts)).toEqual(['姓名', '所在地区', '地址', '所属行业', '行业标签'])
  expect(facts).toMatchObject({ 所属行业: ['谷物', '林业'], 行业标签: [] })
})

test('shows the facts of an enterprise for an entity of unknown type', () => {
  expect(getFactsByLabel({ xz: '9', createdate: '2019-03-18 08:00:00' })).toMatchObject({
    主体性质: '-',
    成立时间: '2019-03-18',
  })
})
