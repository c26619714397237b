import type { TradingProject } from '@/api/trading/tradingProjectCalls'
import {
  createLabelFormat,
  createSection,
  type DictionaryEntries,
  type Fact,
  formatOrEmpty,
  formatPresence,
  formatYesNo,
  hasValues,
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

const formatDistance = createLabelFormat('交通信息')
const trafficFacts: Facts = [
  ['机场距离', 'jcjl', formatDistance],
  ['高速距离', 'gsjl', formatDistance],
  ['高铁距离', 'gtjl', formatDistance],
  ['铁路距离', 'tljl', formatDistance],
  ['国道距离', 'gdjl', formatDistance],
  ['省级/州级公路距离', 'provinceJl', formatDistance],
  ['县级公路距离', 'xjgljl', formatDistance],
  ['乡镇公路距离', 'xzgljl', formatDistance],
  ['村道/自建路距离', 'villageJl', formatDistance],
  ['公交情况', 'gjqk', formatPresence],
  ['路面情况', 'lmlx', createLabelFormat('路面类型')],
]

const siteFacts: Facts = [
  ['耕层厚度', 'gchd', createLabelFormat('耕层厚度')],
  ['土壤质地', 'trzd', createLabelFormat('土壤质地')],
  ['土壤结构', 'trjg', createLabelFormat('土壤结构')],
  ['灌溉能力', 'ggsy', createLabelFormat('灌溉水源')],
  ['排水能力', 'khnl', createLabelFormat('防洪排涝能力')],
  ['土地平整程度', 'tdpxcd', createLabelFormat('土地平整程度')],
  ['土地肥力', 'tdfl', createLabelFormat('防洪排涝能力')],
]

const soilFacts: Facts = [
  ['PH', 'sjd', createLabelFormat('pH')],
  ['全氮', 'hdl', createLabelFormat('全氮')],
  ['有效磷', 'tryxl', createLabelFormat('有效磷')],
  ['速效钾', 'trsxj', createLabelFormat('速效钾')],
  ['有机质', 'yjz', createLabelFormat('有机质')],
  ['土壤容重', 'trrz', createLabelFormat('土壤容重')],
  ['土壤污染状态', 'trWrzt', createLabelFormat('土壤污染状态')],
  ['土壤盐渍化程度', 'trYzhcd', createLabelFormat('土壤盐渍化程度')],
  ['植被覆盖度', 'zwfgd', createLabelFormat('植被覆盖度')],
]

const facilityFacts: Facts = [
  ['供水', 'gs', createLabelFormat('供水')],
  ['供电', 'gd', createLabelFormat('供水')],
  ['网络', 'wl', createLabelFormat('供水')],
  ['机械化程度', 'jxhcd', createLabelFormat('机械化程度')],
]

const climateFacts: Facts = [
  ['气候类型', 'weatherType', createLabelFormat('气候类型')],
  ['日照时长/年(小时)', 'sunlightDuration'],
  ['日照率(%)', 'sunlightRate'],
  ['年平均气温(℃)', 'wdAverage'],
  ['无霜期/年(天)', 'wsqAverage'],
  ['降雨量/年(mm)', 'jylAverage'],
]

const otherFacts: Facts = [
  ['是否永久基本农田', 'sfjbnt', formatYesNo],
  ['是否高标准农田', 'sfgbznt', formatYesNo],
  ['是否在两区范围', 'sflq', formatYesNo],
  ['是否严格管控范围', 'sfyggg', formatYesNo],
  ['是否有纠纷', 'sfjf', formatYesNo],
  ['耕地质量评价', 'gdzlpj', createLabelFormat('耕地质量评价')],
  ['税收优惠', 'ssyh', formatPresence],
  ['农业补贴', 'nySubsidy', formatPresence],
  ['牧业补贴', 'mySubsidy', formatPresence],
  ['贷款补贴', 'dkSubsidy', formatPresence],
  ['最低收购价政策', 'zdsgjzc', formatPresence],
  ['产业规划情况', 'cyghsj'],
]

/** Creates a format with one label for 1 and another for all other values. */
const createTwoLabelFormat = (labelForOne: string, otherLabel: string) => (value: unknown) =>
  Number(value) === 1 ? labelForOne : otherLabel
const forestFacts: Facts = [
  ['公益林/商品林', 'lqGylSpl', createTwoLabelFormat('公益林', '商品林')],
  ['人工林/天然林', 'lqRglTrl', createTwoLabelFormat('人工林', '天然林')],
]

const allSections: [string, Facts][] = [
  ['位置及四至', locationFacts],
  ['交通信息', trafficFacts],
  ['立地条件', siteFacts],
  ['土壤养分', soilFacts],
  ['配套设施', facilityFacts],
  ['气候降雨', climateFacts],
  ['其他信息', otherFacts],
]
const sectionsByKind: Partial<Record<string, [string, Facts][]>> = {
  1: allSections,
  2: [
    ['位置及四至', locationFacts.map(([label, field]) => [label, field, formatOrEmpty])],
    ['项目基本信息', forestFacts],
  ],
  3: allSections,
  4: [['位置及四至', locationFacts]],
}

/**
 * Returns the tables about a project's place and site (`createForestPlaceInfo`, `createLocationInfo` and the like).
 */
export const createPlaceSections = (project: TradingProject, dictionaries: DictionaryEntries) =>
  hasNoTables(project)
    ? []
    : (sectionsByKind[project.jtcqlx ?? ''] ?? [])
        .map(([title, facts]) => createSection(title, facts, project, dictionaries))
        .filter(hasValues)
