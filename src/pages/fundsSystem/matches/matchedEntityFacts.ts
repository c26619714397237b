/*
 * Builds the labelled facts about a matched entity from its record and two dictionaries. The
 * type's label, not its code, chooses between a short personal list and the longer enterprise
 * list. Facts carry either a `value` or `tags`, and the ones built up front appear in both lists
 * at different positions.
 */
import type { EntityRecord } from '@/api/people/businessEntityCalls'
import type { DictItem } from '@/api/platform/dictionary'
import { readRecord } from '@/app/pageLink'
import { findLabelInTree } from '@/utils/findLabelInTree'
import { dayOf } from '@/utils/recordTimes'

type EntityDictionaries = Record<'经营主体类型' | '所属行业', DictItem[]>

interface EntityFact {
  label: string
  value?: string | null
  tags?: string[]
}

/**
 * The record stores lists as JSON text. A result that is not an array becomes an empty list, and
 * entries become strings, so `["0101",2]` gives "0101" and "2".
 */
function parseList(json: string | null | undefined) {
  const list = readRecord<unknown[]>(json)
  return Array.isArray(list) ? list.map(String) : []
}

/** Returns the facts about a matched business entity. Natural persons and farming households have no licence. */
export function getEntityFacts(
  entity: Partial<EntityRecord>,
  dictionaries: EntityDictionaries,
): EntityFact[] {
  const entityType = findLabelInTree(dictionaries.经营主体类型, entity.xz, 'id')
  // Codes without a label are dropped, so an industry missing from the dictionary leaves no blank
  // tag.
  const industryLabels = parseList(entity.sshy)
    .map((code) => findLabelInTree(dictionaries.所属行业, code, 'dictCode'))
    .filter(Boolean)
  const region = { label: '所在地区', value: entity.xzqhText }
  const industry = { label: '所属行业', tags: industryLabels }
  const tags = { label: '行业标签', tags: parseList(entity.tag) }
  // An unknown type matches neither label, so it falls through to the enterprise facts, where its
  // empty label is shown as "-".
  if (['农村承包经营户', '自然人'].includes(entityType))
    return [
      { label: '姓名', value: entity.jyztmc },
      region,
      { label: '地址', value: entity.addr },
      industry,
      tags,
    ]
  return [
    { label: '企业名称', value: entity.jyztmc },
    { label: '主体性质', value: entityType || '-' },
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
