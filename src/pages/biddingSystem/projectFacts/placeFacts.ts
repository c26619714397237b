import type { TradingProject } from '@/api/trading/tradingProjectCalls'
import {
  createSection,
  type DictionaryEntries,
  type Fact,
  hasValues,
  labelFrom,
  presentOrAbsent,
  textOrEmpty,
  yesNo,
} from './factSections'
import { hasNoTables } from './projectFacts'

type Facts = Fact<TradingProject>[]

const locationFacts: Facts = [
  ['位置', 'xxdz'],
  ['东至', 'szd'],
  ['南至', 'szn'],
  ['西至', 'szx'],
  ['北至', 'szb'],
]

const distance = labelFrom('交通信息')
const traffic: Facts = [
  ['机场距离', 'jcjl', distance],
  ['高速距离', 'gsjl', distance],
  ['高铁距离', 'gtjl', distance],
  ['铁路距离', 'tljl', distance],
  ['国道距离', 'gdjl', distance],
  ['省级/州级公路距离', 'provinceJl', distance],
  ['县级公路距离', 'xjgljl', distance],
  ['乡镇公路距离', 'xzgljl', distance],
  ['村道/自建路距离', 'villageJl', distance],
  ['公交情况', 'gjqk', presentOrAbsent],
  ['路面情况', 'lmlx', labelFrom('路面类型')],
]

const site: Facts = [
  ['耕层厚度', 'gchd', labelFrom('耕层厚度')],
  ['土壤质地', 'trzd', labelFrom('土壤质地')],
  ['土壤结构', 'trjg', labelFrom('土壤结构')],
  ['灌溉能力', 'ggsy', labelFrom('灌溉水源')],
  ['排水能力', 'khnl', labelFrom('防洪排涝能力')],
  ['土地平整程度', 'tdpxcd', labelFrom('土地平整程度')],
  ['土地肥力', 'tdfl', labelFrom('防洪排涝能力')],
]

const soil: Facts = [
  ['PH', 'sjd', labelFrom('pH')],
  ['全氮', 'hdl', labelFrom('全氮')],
  ['有效磷', 'tryxl', labelFrom('有效磷')],
  ['速效钾', 'trsxj', labelFrom('速效钾')],
  ['有机质', 'yjz', labelFrom('有机质')],
  ['土壤容重', 'trrz', labelFrom('土壤容重')],
  ['土壤污染状态', 'trWrzt', labelFrom('土壤污染状态')],
  ['土壤盐渍化程度', 'trYzhcd', labelFrom('土壤盐渍化程度')],
  ['植被覆盖度', 'zwfgd', labelFrom('植被覆盖度')],
]

const facilities: Facts = [
  ['供水', 'gs', labelFrom('供水')],
  ['供电', 'gd', labelFrom('供水')],
  ['网络', 'wl', labelFrom('供水')],
  ['机械化程度', 'jxhcd', labelFrom('机械化程度')],
]

const climate: Facts = [
  ['气候类型', 'weatherType', labelFrom('气候类型')],
  ['日照时长/年(小时)', 'sunlightDuration'],
  ['日照率(%)', 'sunlightRate'],
  ['年平均气温(℃)', 'wdAverage'],
  ['无霜期/年(天)', 'wsqAverage'],
  ['降雨量/年(mm)', 'jylAverage'],
]

const other: Facts = [
  ['是否永久基本农田', 'sfjbnt', yesNo],
  ['是否高标准农田', 'sfgbznt', yesNo],
  ['是否在两区范围', 'sflq', yesNo],
  ['是否严格管控范围', 'sfyggg', yesNo],
  ['是否有纠纷', 'sfjf', yesNo],
  ['耕地质量评价', 'gdzlpj', labelFrom('耕地质量评价')],
  ['税收优惠', 'ssyh', presentOrAbsent],
  ['农业补贴', 'nySubsidy', presentOrAbsent],
  ['牧业补贴', 'mySubsidy', presentOrAbsent],
  ['贷款补贴', 'dkSubsidy', presentOrAbsent],
  ['最低收购价政策', 'zdsgjzc', presentOrAbsent],
  ['产业规划情况', 'cyghsj'],
]

const oneIs = (yes: string, no: string) => (value: unknown) => (Number(value) === 1 ? yes : no)
const woods: Facts = [
  ['公益林/商品林', 'lqGylSpl', oneIs('公益林', '商品林')],
  ['人工林/天然林', 'lqRglTrl', oneIs('人工林', '天然林')],
]

const allSections: [string, Facts][] = [
  ['位置及四至', locationFacts],
  ['交通信息', traffic],
  ['立地条件', site],
  ['土壤养分', soil],
  ['配套设施', facilities],
  ['气候降雨', climate],
  ['其他信息', other],
]
const sectionsByKind: Partial<Record<string, [string, Facts][]>> = {
  1: allSections,
  2: [
    ['位置及四至', locationFacts.map(([label, field]) => [label, field, textOrEmpty])],
    ['项目基本信息', woods],
  ],
  3: allSections,
  4: [['位置及四至', locationFacts]],
}

/**
 * Returns the tables about a project's location and site (`createForestPlaceInfo`, `createLocationInfo` and the like).
 */
export const placeSections = (project: TradingProject, words: DictionaryEntries) =>
  hasNoTables(project)
    ? []
    : (sectionsByKind[project.jtcqlx ?? ''] ?? [])
        .map(([title, facts]) => createSection(title, facts, project, words))
        .filter(hasValues)
