import type { TradingProject } from '@/api/trading/tradingProjectCalls'
import { getAreaUnit } from '@/components/market/trading/projectCardTexts'
import {
  createLabelFormat,
  createSection,
  createUnitFormat,
  type DictionaryEntries,
  type Fact,
  type Format,
  formatOrEmpty,
} from './factSections'

type Facts = Fact<TradingProject>[]

const transferorFacts: Facts = [
  ['转让方名称', 'publisher'],
  ['统一社会信用代码', 'socialUniformCode'],
  ['联系人', 'xmlxr'],
]

const formatArea: Format<TradingProject> = (value, project) =>
  formatOrEmpty(value) ? formatOrEmpty(value) + getAreaUnit(project) : '-'
/** Formats the fields `sfcf` and `yxxzq`, in which 2 means yes. */
const formatTwoAsYes = (value: unknown) => (Number(value) === 2 ? '是' : '否')

const nameFacts: Facts = [
  ['项目名称', 'xmmc', formatOrEmpty],
  ['项目编号', 'xmid', formatOrEmpty],
  ['流转方式', 'jyfsText'],
]
const termFacts: Facts = [['流转期限', 'sqzrnx', createUnitFormat('年')]]
const usageFacts: Facts = [
  ['目前用途', 'mqyt'],
  ['规划用途', 'ghyt', createLabelFormat('规划用途')],
]
const holderFacts: Facts = [
  ['所有权人', 'syqr'],
  ['其他权利人', 'qtqlr'],
]
const conditionFacts: Facts = [
  ['标的是否存在出租、抵押、查封等情况', 'sfcf', formatTwoAsYes],
  ['是否涉及优先交易权', 'yxxzq', formatTwoAsYes],
  ['现状描述', 'xzms', formatOrEmpty],
  ['介绍说明', 'bXxjs'],
]

const landFacts: Facts = [
  ['项目名称', 'xmmc'],
  ['项目编号', 'xmid'],
  ['流转方式', 'jyfsText'],
  ['流转面积', 'zmj', formatArea],
  ['土地类型', 'twolxText'],
  ...termFacts,
  ...conditionFacts,
]
const forestFacts: Facts = [
  ...nameFacts,
  ['林地面积', 'zmj', formatArea],
  ['标的类型', 'bdlx', createLabelFormat('林权标的类型')],
  ...termFacts,
  ['权证类型', 'qzlx', createLabelFormat('林权项目权证类型', 'id')],
  ['标的宗数', 'bdcssl'],
  ...holderFacts,
  ['主要树种', 'lqZysz'],
  ['造林年份', 'lqZlnf'],
  ['林种', 'lqLz', createLabelFormat('林种')],
  ['株数/林木密度', 'lqZsLmmd'],
  ...conditionFacts,
]
const houseFacts: Facts = [
  ...nameFacts,
  ['宗地面积', 'zmj', formatArea],
  ['标的类型', 'bdlx', createLabelFormat('宅基地标的类型')],
  ...termFacts,
  ['权证类型', 'qzlx', createLabelFormat('宅基地权证类型', 'id')],
  ['房屋类型', 'fwlx', createLabelFormat('房屋类型')],
  ['房屋结构', 'fwjg', createLabelFormat('房屋结构')],
  ['建筑面积', 'jzmj', createUnitFormat('m²')],
  ...usageFacts,
  ...conditionFacts,
]
const assetFacts: Facts = [
  ...nameFacts,
  ['原值', 'zcyz', createUnitFormat('元')],
  ['面积', 'zmj', formatArea],
  ['标的类型', 'bdlx', createLabelFormat('农村集体经营性资产标的类型')],
  ...termFacts,
  ['资产名称', 'zcmc'],
  ['资产编号', 'zcbh'],
  ...usageFacts,
  ...holderFacts,
  ...conditionFacts,
]
const procurementFacts: Facts = [
  ['项目名称', 'xmmc', formatOrEmpty],
  ['项目编号', 'xmid', formatOrEmpty],
  ['招标方（采购人）', 'procurementEntityName'],
  ['法定代表人', 'legalRepresentative'],
  ['联系人', 'xmlxr', formatOrEmpty],
  ['联系电话', 'lxdh'],
  ['招标（采购）方式', 'cgfs', createLabelFormat('招标采购方式')],
  ['组织形式', 'organizationForm', createLabelFormat('招标组织形式')],
  ['代理机构名称', 'administrativeSupervisionDepartment'],
  ['联系人及电话', 'supervisionResponsiblePhone'],
]

const factsByKind: Partial<Record<string, Facts>> = {
  1: landFacts,
  2: forestFacts,
  3: houseFacts,
  4: assetFacts,
}

/** Whether the tables about a project and its place are hidden. This applies to one subtype of collective assets. */
export const hasNoTables = ({ jtcqlx, twolx }: TradingProject) =>
  Number(jtcqlx) === 4 && Number(twolx) === 2

/** Returns tables on the transferor and the project (`createZhuanRangInfo`, `createLandProjectInfo` and the like). */
export function createProjectSections(project: TradingProject, dictionaries: DictionaryEntries) {
  const createTable = (title: string, facts: Facts) =>
    createSection(title, facts, project, dictionaries)
  if (Number(project.jtcqlx) === 8) return [createTable('项目基本信息', procurementFacts)]
  const facts = factsByKind[project.jtcqlx ?? '']
  if (!facts || hasNoTables(project)) return []
  return [createTable('转让方信息', transferorFacts), createTable('项目基本信息', facts)]
}
