import type { TradingProject } from '@/api/trading/tradingProjectCalls'
import { asIs, type Fact, type Format, inUnit, named, section, type Words } from './factSections'

type Facts = Fact<TradingProject>[]

const party: Facts = [
  ['转让方名称', 'publisher'],
  ['统一社会信用代码', 'socialUniformCode'],
  ['联系人', 'xmlxr'],
]

const area: Format<TradingProject> = (value, { zmjUnitText }) =>
  `${asIs(value)}${zmjUnitText ?? ''}` || '-'
/** In these two fields, 2 means yes. */
const twoIsYes = (value: unknown) => (Number(value) === 2 ? '是' : '否')

const name: Facts = [
  ['项目名称', 'xmmc', asIs],
  ['项目编号', 'xmid', asIs],
  ['流转方式', 'jyfsText'],
]
const term: Facts = [['流转期限', 'sqzrnx', inUnit('年')]]
const use: Facts = [
  ['目前用途', 'mqyt'],
  ['规划用途', 'ghyt', named('规划用途')],
]
const holders: Facts = [
  ['所有权人', 'syqr'],
  ['其他权利人', 'qtqlr'],
]
const condition: Facts = [
  ['标的是否存在出租、抵押、查封等情况', 'sfcf', twoIsYes],
  ['是否涉及优先交易权', 'yxxzq', twoIsYes],
  ['现状描述', 'xzms', asIs],
  ['介绍说明', 'bXxjs'],
]

const land: Facts = [
  ['项目名称', 'xmmc'],
  ['项目编号', 'xmid'],
  ['流转方式', 'jyfsText'],
  ['流转面积', 'zmj', area],
  ['土地类型', 'twolxText'],
  ...term,
  ...condition,
]
const forest: Facts = [
  ...name,
  ['林地面积', 'zmj', area],
  ['标的类型', 'bdlx', named('林权标的类型')],
  ...term,
  ['权证类型', 'qzlx', named('林权项目权证类型', 'id')],
  ['标的宗数', 'bdcssl'],
  ...holders,
  ['主要树种', 'lqZysz'],
  ['造林年份', 'lqZlnf'],
  ['林种', 'lqLz', named('林种')],
  ['株数/林木密度', 'lqZsLmmd'],
  ...condition,
]
const house: Facts = [
  ...name,
  ['宗地面积', 'zmj', area],
  ['标的类型', 'bdlx', named('宅基地标的类型')],
  ...term,
  ['权证类型', 'qzlx', named('宅基地权证类型', 'id')],
  ['房屋类型', 'fwlx', named('房屋类型')],
  ['房屋结构', 'fwjg', named('房屋结构')],
  ['建筑面积', 'jzmj', inUnit('m²')],
  ...use,
  ...condition,
]
const asset: Facts = [
  ...name,
  ['原值', 'zcyz', inUnit('元')],
  ['面积', 'zmj', area],
  ['标的类型', 'bdlx', named('农村集体经营性资产标的类型')],
  ...term,
  ['资产名称', 'zcmc'],
  ['资产编号', 'zcbh'],
  ...use,
  ...holders,
  ...condition,
]
const procurement: Facts = [
  ['项目名称', 'xmmc', asIs],
  ['项目编号', 'xmid', asIs],
  ['招标方（采购人）', 'procurementEntityName'],
  ['法定代表人', 'legalRepresentative'],
  ['联系人', 'xmlxr', asIs],
  ['联系电话', 'lxdh'],
  ['招标（采购）方式', 'cgfs', named('招标采购方式')],
  ['组织形式', 'organizationForm', named('招标组织形式')],
  ['代理机构名称', 'administrativeSupervisionDepartment'],
  ['联系人及电话', 'supervisionResponsiblePhone'],
]

const ofKind: Partial<Record<string, Facts>> = { 1: land, 2: forest, 3: house, 4: asset }

/** Some collective assets have no tables of their own. */
export const hasNoTables = ({ jtcqlx, twolx }: TradingProject) =>
  Number(jtcqlx) === 4 && Number(twolx) === 2

/** Returns tables on the transferor and the project (`createZhuanRangInfo`, `createLandProjectInfo` and the like). */
export function projectSections(project: TradingProject, words: Words) {
  const table = (title: string, facts: Facts) => section(title, facts, project, words)
  if (Number(project.jtcqlx) === 8) return [table('项目基本信息', procurement)]
  const facts = ofKind[project.jtcqlx ?? '']
  if (!facts || hasNoTables(project)) return []
  return [table('转让方信息', party), table('项目基本信息', facts)]
}
