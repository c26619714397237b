import type { TradingProject } from '@/api/trading/tradingProjectCalls'
import {
  createSection,
  type DictionaryEntries,
  type Fact,
  type Format,
  inUnit,
  labelFrom,
  textOrEmpty,
} from './factSections'

type Facts = Fact<TradingProject>[]

const transferorFacts: Facts = [
  ['转让方名称', 'publisher'],
  ['统一社会信用代码', 'socialUniformCode'],
  ['联系人', 'xmlxr'],
]

const formatArea: Format<TradingProject> = (value, { zmjUnitText }) =>
  `${textOrEmpty(value)}${zmjUnitText ?? ''}` || '-'
/** In these two fields, 2 means yes. */
const twoIsYes = (value: unknown) => (Number(value) === 2 ? '是' : '否')

const nameFacts: Facts = [
  ['项目名称', 'xmmc', textOrEmpty],
  ['项目编号', 'xmid', textOrEmpty],
  ['流转方式', 'jyfsText'],
]
const term: Facts = [['流转期限', 'sqzrnx', inUnit('年')]]
const usageFacts: Facts = [
  ['目前用途', 'mqyt'],
  ['规划用途', 'ghyt', labelFrom('规划用途')],
]
const holders: Facts = [
  ['所有权人', 'syqr'],
  ['其他权利人', 'qtqlr'],
]
const condition: Facts = [
  ['标的是否存在出租、抵押、查封等情况', 'sfcf', twoIsYes],
  ['是否涉及优先交易权', 'yxxzq', twoIsYes],
  ['现状描述', 'xzms', textOrEmpty],
  ['介绍说明', 'bXxjs'],
]

const land: Facts = [
  ['项目名称', 'xmmc'],
  ['项目编号', 'xmid'],
  ['流转方式', 'jyfsText'],
  ['流转面积', 'zmj', formatArea],
  ['土地类型', 'twolxText'],
  ...term,
  ...condition,
]
const forest: Facts = [
  ...nameFacts,
  ['林地面积', 'zmj', formatArea],
  ['标的类型', 'bdlx', labelFrom('林权标的类型')],
  ...term,
  ['权证类型', 'qzlx', labelFrom('林权项目权证类型', 'id')],
  ['标的宗数', 'bdcssl'],
  ...holders,
  ['主要树种', 'lqZysz'],
  ['造林年份', 'lqZlnf'],
  ['林种', 'lqLz', labelFrom('林种')],
  ['株数/林木密度', 'lqZsLmmd'],
  ...condition,
]
const house: Facts = [
  ...nameFacts,
  ['宗地面积', 'zmj', formatArea],
  ['标的类型', 'bdlx', labelFrom('宅基地标的类型')],
  ...term,
  ['权证类型', 'qzlx', labelFrom('宅基地权证类型', 'id')],
  ['房屋类型', 'fwlx', labelFrom('房屋类型')],
  ['房屋结构', 'fwjg', labelFrom('房屋结构')],
  ['建筑面积', 'jzmj', inUnit('m²')],
  ...usageFacts,
  ...condition,
]
const asset: Facts = [
  ...nameFacts,
  ['原值', 'zcyz', inUnit('元')],
  ['面积', 'zmj', formatArea],
  ['标的类型', 'bdlx', labelFrom('农村集体经营性资产标的类型')],
  ...term,
  ['资产名称', 'zcmc'],
  ['资产编号', 'zcbh'],
  ...usageFacts,
  ...holders,
  ...condition,
]
const procurement: Facts = [
  ['项目名称', 'xmmc', textOrEmpty],
  ['项目编号', 'xmid', textOrEmpty],
  ['招标方（采购人）', 'procurementEntityName'],
  ['法定代表人', 'legalRepresentative'],
  ['联系人', 'xmlxr', textOrEmpty],
  ['联系电话', 'lxdh'],
  ['招标（采购）方式', 'cgfs', labelFrom('招标采购方式')],
  ['组织形式', 'organizationForm', labelFrom('招标组织形式')],
  ['代理机构名称', 'administrativeSupervisionDepartment'],
  ['联系人及电话', 'supervisionResponsiblePhone'],
]

const factsByKind: Partial<Record<string, Facts>> = { 1: land, 2: forest, 3: house, 4: asset }

/** Some collective assets have no tables of their own. */
export const hasNoTables = ({ jtcqlx, twolx }: TradingProject) =>
  Number(jtcqlx) === 4 && Number(twolx) === 2

/** Returns tables on the transferor and the project (`createZhuanRangInfo`, `createLandProjectInfo` and the like). */
export function projectSections(project: TradingProject, words: DictionaryEntries) {
  const table = (title: string, facts: Facts) => createSection(title, facts, project, words)
  if (Number(project.jtcqlx) === 8) return [table('项目基本信息', procurement)]
  const facts = factsByKind[project.jtcqlx ?? '']
  if (!facts || hasNoTables(project)) return []
  return [table('转让方信息', transferorFacts), table('项目基本信息', facts)]
}
