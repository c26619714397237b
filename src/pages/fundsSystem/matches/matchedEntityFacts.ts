import type { EntityRecord } from '@/api/people/businessEntityCalls'
import type { DictItem } from '@/api/platform/dictionary'
import { readRecord } from '@/app/pageLink'
import { labelInTree } from '@/utils/labelInTree'
import { dayOf } from '@/utils/recordTimes'

type EntityWords = Record<'经营主体类型' | '所属行业', DictItem[]>

interface EntityFact {
  label: string
  value?: string | null
  tags?: string[]
}

function parseList(json: string | null | undefined) {
  const list = readRecord<unknown[]>(json)
  return Array.isArray(list) ? list.map(String) : []
}

/** Returns the registered data of the entity behind a match. A natural person has no business licence to show. */
export function entityFacts(entity: Partial<EntityRecord>, words: EntityWords): EntityFact[] {
  const nature = labelInTree(words.经营主体类型, entity.xz, 'id')
  const industries = parseList(entity.sshy)
    .map((code) => labelInTree(words.所属行业, code, 'dictCode'))
    .filter(Boolean)
  const region = { label: '所在地区', value: entity.xzqhText }
  const industry = { label: '所属行业', tags: industries }
  const tags = { label: '行业标签', tags: parseList(entity.tag) }
  if (['农村承包经营户', '自然人'].includes(nature))
    return [
      { label: '姓名', value: entity.jyztmc },
      region,
      { label: '地址', value: entity.addr },
      industry,
      tags,
    ]
  return [
    { label: '企业名称', value: entity.jyztmc },
    { label: '主体性质', value: nature || '-' },
    { label: '社会信用代码', value: entity.yyzz },
    { label: '法人代表', value: entity.fddbr },
    industry,
    { label: '成立时间', value: dayOf(entity.createdate) },
    region,
    { label: '注册地址', value: entity.addr },
    tags,
    { label: '经营范围', value: entity.jyfw },
  ]
}
