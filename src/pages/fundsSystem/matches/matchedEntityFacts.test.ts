import { expect, test } from 'vitest'
import type { DictItem } from '@/api/platform/dictionary'
import { entityFacts } from './matchedEntityFacts'

const entry = (id: string, label: string) => ({ id, dictCode: id, label }) as DictItem
const words = {
  经营主体类型: [entry('1', '自然人'), entry('2', '公司')],
  所属行业: [{ ...entry('01', '农业'), children: [entry('0101', '谷物')] }, entry('02', '林业')],
}
const factsOf = (entity: Parameters<typeof entityFacts>[0]) =>
  Object.fromEntries(
    entityFacts(entity, words).map(({ label, value, tags }) => [label, tags ?? value]),
  )

test('a natural person has no licence details', () => {
  const facts = factsOf({ xz: '1', jyztmc: '禾春生', sshy: '["0101","09","02"]', tag: 'broken' })
  expect(Object.keys(facts)).toEqual(['姓名', '所在地区', '地址', '所属行业', '行业标签'])
  expect(facts).toMatchObject({ 所属行业: ['谷物', '林业'], 行业标签: [] })
})

test('an entity of unknown type is shown as an enterprise', () => {
  expect(factsOf({ xz: '9', createdate: '2019-03-18 08:00:00' })).toMatchObject({
    主体性质: '-',
    成立时间: '2019-03-18',
  })
})
