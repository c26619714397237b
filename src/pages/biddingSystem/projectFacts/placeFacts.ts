import type { TradingProject } from '@/api/trading/tradingProjectCalls'
import {
  asIs,
  type Fact,
  named,
  section,
  tellsSomething,
  there,
  type Words,
  yesNo,
} from './factSections'
import { hasNoTables } from './projectFacts'

type Facts = Fact<TradingProject>[]

const location: Facts = [
  ['位置', 'xxdz'],
  ['东至', 'szd'],
  ['南至', 'szn'],
  ['西至', 'szx'],
  ['北至', 'szb'],
]

const distance = named('交通信息')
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
  ['公交情况', 'gjqk', there],
  ['路面情况', 'lmlx', named('路面类型')],
]

const site: Facts = [
  ['耕层厚度', 'gchd', named('耕层厚度')],
  ['土壤质地', 'trzd', named('土壤质地')],
  ['土壤结构', 'trjg', named('土壤结构')],
  ['灌溉能力', 'ggsy', named('灌溉水源')],
  ['排水能力', 'khnl', named('防洪排涝能力')],
  ['土地平整程度', 'tdpxcd', named('土地平整程度')],
  ['土地肥力', 'tdfl', named('防洪排涝能力')],
]

const soil: Facts = [
  ['PH', 'sjd', named('pH')],
  ['全氮', 'hdl', named('全氮')],
  ['有效磷', 'tryxl', named('有效磷')],
  ['速效钾', 'trsxj', named('速效钾')],
  ['有机质', 'yjz', named('有机质')],
  ['土壤容重', 'trrz', named('土壤容重')],
  ['土壤污染状态', 'trWrzt', named('土壤污染状态')],
  ['土壤盐渍化程度', 'trYzhcd', named('土壤盐渍化程度')],
  ['植被覆盖度', 'zwfgd', named('植被覆盖度')],
]

const facilities: Facts = [
  ['供水', 'gs', named('供水')],
  ['供电', 'gd', named('供水')],
  ['网络', 'wl', named('供水')],
  ['机械化程度', 'jxhcd', named('机械化程度')],
]

const climate: Facts = [
  ['气候类型', 'weatherType', named('气候类型')],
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
  ['耕地质量评价', 'gdzlpj', named('耕地质量评价')],
  ['税收优惠', 'ssyh', there],
  ['农业补贴', 'nySubsidy', there],
  ['牧业补贴', 'mySubsidy', there],
  ['贷款补贴', 'dkSubsidy', there],
  ['最低收购价政策', 'zdsgjzc', there],
  ['产业规划情况', 'cyghsj'],
]

const oneIs = (yes: string, no: string) => (value: unknown) => (Number(value) === 1 ? yes : no)
const woods: Facts = [
  ['公益林/商品林', 'lqGylSpl', oneIs('公益林', '商品林')],
  ['人工林/天然林', 'lqRglTrl', oneIs('人工林', '天然林')],
]

const whole: [string, Facts][] = [
  ['位置及四至', location],
  ['交通信息', traffic],
  ['立地条件', site],
  ['土壤养分', soil],
  ['配套设施', facilities],
  ['气候降雨', climate],
  ['其他信息', other],
]
const ofKind: Partial<Record<string, [string, Facts][]>> = {
  1: whole,
  2: [
    ['位置及四至', location.map(([label, field]) => [label, field, asIs])],
    ['项目基本信息', woods],
  ],
  3: whole,
  4: [['位置及四至', location]],
}

/**
 * Returns the tables about a project's location and site (`createForestPlaceInfo`, `createLocationInfo` and the like).
 */
export const placeSections = (project: TradingProject, words: Words) =>
  hasNoTables(project)
    ? []
    : (ofKind[project.jtcqlx ?? ''] ?? [])
        .map(([title, facts]) => section(title, facts, project, words))
        .filter(tellsSomething)
