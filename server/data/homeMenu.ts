/**
 * Turns compact tuples, grouped by category, into the entries of the home tab's menu. Each tuple
 * gets its target from one of three small functions, which return an object with a single key:
 * `page`, `hosted` or `planned`. `createEntry` tells the targets apart by that key and derives the
 * link, the jump type and the message from it. Categories and entries keep the order in which they
 * are written here, so moving a line moves it in the menu object too.
 */
interface MenuEntry {
  name: string
  description: string
  url: string
  /**
   * Path of the page to open; empty for a planned function, which has a `tip` instead.
   */
  jumpLink: string
  /**
   * 'H5' for a hosted page and 'APP' for everything else, planned functions included, so 'APP'
   * alone doesn't mean that there is a page to open.
   */
  jumpType: string
  /**
   * 1 if the menu line ends with 'login', otherwise 0.
   */
  isIntercept: number
  tip: string
}

/** Target of an entry: a page of the app, a hosted page, or a message that the function isn't available yet. */
type Target = { page: string } | { hosted: string } | { planned: string }
/**
 * `createEntry` reads these by position, so their order matters. The icon is a file name without
 * folder or extension.
 */
type MenuLine = [icon: string, name: string, description: string, target: Target, login?: 'login']

/**
 * Routes are written without a leading slash: 'backHome/index' becomes '/pages/backHome/index'. A
 * query can follow the route.
 */
const openPage = (route: string) => ({ page: `/pages/${route}` })
/**
 * Nothing is encoded here, so a query reaches `jumpLink` exactly as it is written in the menu
 * line.
 */
const openHostedPage = (path: string) => ({ hosted: `/hosted/${path}` })
const showMessage = (tip: string) => ({ planned: tip })

/** Menu entries by category. All icons of a category have the same colour. */
const groups: Record<string, { colour: string; lines: MenuLine[] }> = {
  农村管理系列: {
    colour: 'green',
    lines: [
      // The first category is visible without scrolling, so it begins with functions that farmers use every day.
      [
        'plant-2',
        '我的农场',
        '管地块 记农事',
        openPage('businessEntity/farmManage/index'),
        'login',
      ],
      ['home-heart', '村社信息', '村情村务一览', openPage('villageInfo/home/index')],
      ['gavel', '产权交易', '看项目 来竞价', openPage('biddingSystem/home/index')],
      ['map-2', '产权资源', '登记集体资源', openPage('biddingResource/home/index')],
      ['binary-tree', '家谱', '记下一家人', openPage('familyPedigree/home/index')],
      ['report-money', '村账公开', '每笔都看得见', openHostedPage('accounts'), 'login'],
      ['home-edit', '宅基地申请', '足不出户办理', showMessage('宅基地申请即将开放，敬请期待')],
    ],
  },
  生产经营系列: {
    colour: 'blue',
    lines: [
      ['building-store', '经营主体', '找合作社农场', openPage('businessEntity/home/index')],
      ['basket', '农产品供销', '卖得出 买得到', openPage('farmProductSupplyAndSales/home/index')],
      ['users', '劳务供需', '找活干 找帮手', openPage('labourSupplyAndDemand/home/index')],
      ['apple', '优质产品', '看看谁家货好', openPage('businessEntity/home/goodProduct')],
      ['backpack', '返乡创业', '回家闯一番', openPage('backHome/index')],
      ['tractor', '农机预约', '附近农机手', openHostedPage('machines'), 'login'],
      ['chart-line', '市场行情', '今天卖啥价', openHostedPage('prices?crop=水稻&rise=5%')],
    ],
  },
  农村服务系列: {
    colour: 'orange',
    lines: [
      ['camera', '随手拍', '拍拍身边美景', openPage('subPack/randomClap/index/index')],
      ['school', '农技课堂', '跟着专家学', openPage('PlantingClassroom/home/home')],
      ['coin-yuan', '种植补贴', '申报和查询', openPage('subsidy/home/index')],
      ['building-bank', '农村金融', '贷款办事快', openPage('finance/home/index')],
      ['pig-money', '资金对接', '好项目找资金', openPage('fundsSystem/fundsIndex/index'), 'login'],
      ['news', '媒体聚焦', '家乡新鲜事', openPage('homePage/ArticleList/index?id=1')],
    ],
  },
  行业作业平台: {
    colour: 'indigo',
    lines: [
      ['clipboard-check', '种植核查', '核地块 拍照片', openPage('cropsCheck/home/index'), 'login'],
      ['shovel', '土壤普查', '样点调查审核', openPage('thirdCensus/index'), 'login'],
      ['spray', '植保作业', '统防统治排期', openHostedPage('spraying'), 'login'],
      ['truck-delivery', '冷链运输', '车货对接', showMessage('冷链运输正在试运行，暂未开放')],
    ],
  },
  大模型智能体: {
    colour: 'purple',
    lines: [
      ['message-chatbot', '农技问答', '有问题随时问', openHostedPage('assistant'), 'login'],
      ['bug', '病虫诊断', '拍叶子 找病因', openHostedPage('diagnosis'), 'login'],
      ['file-search', '政策助手', '政策说得明白', openHostedPage('policies')],
      ['calendar-stats', '种植方案', '按地块定计划', showMessage('种植方案即将上线，敬请期待')],
    ],
  },
  数据采集管理: {
    colour: 'red',
    lines: [
      ['plant', '苗情上报', '记录每块田', openHostedPage('seedlings'), 'login'],
      ['receipt-yuan', '价格采集', '集市价格填报', openHostedPage('price-report'), 'login'],
      ['home-search', '入户调查', '走村访户登记', openHostedPage('households'), 'login'],
      ['forms', '统计报表', '按月汇总', showMessage('统计报表将在下月开放')],
    ],
  },
  数据资源开发: {
    colour: 'violet',
    lines: [
      ['satellite', '遥感长势', '卫星看庄稼', openHostedPage('satellite')],
      ['cloud-rain', '农业气象', '晴雨早知道', openHostedPage('weather')],
      ['chart-pie', '产业地图', '看各地种什么', openHostedPage('industry')],
      ['api', '数据目录', '申请使用数据', showMessage('数据目录暂未开放')],
    ],
  },
  涉农智能硬件: {
    colour: 'amber',
    lines: [
      ['drone', '植保无人机', '航线和作业', openHostedPage('drones'), 'login'],
      ['droplet', '智能灌溉', '手机开水阀', openHostedPage('irrigation'), 'login'],
      ['device-cctv', '田间监控', '随时看田头', openHostedPage('cameras'), 'login'],
      ['temperature', '大棚温控', '温湿度提醒', showMessage('大棚温控设备正在接入')],
    ],
  },
}

/**
 * The colour comes from the category and only selects the icon's folder. For example, the 'gavel'
 * line in the green category gets the icon '/images/menu/green/gavel.png', the link
 * '/pages/biddingSystem/home/index', the type 'APP', `isIntercept` 0 and an empty `tip`. A planned
 * target matches neither `page` nor `hosted`, so its link is empty and its message goes into
 * `tip`.
 */
const createEntry = (
  colour: string,
  [icon, name, description, target, login]: MenuLine,
): MenuEntry => ({
  name,
  description,
  url: `/images/menu/${colour}/${icon}.png`,
  jumpLink: 'page' in target ? target.page : 'hosted' in target ? target.hosted : '',
  jumpType: 'hosted' in target ? 'H5' : 'APP',
  isIntercept: login ? 1 : 0,
  tip: 'planned' in target ? target.planned : '',
})

/** The menu of the home tab: its entries, by category. */
export const homeMenu = Object.fromEntries(
  Object.entries(groups).map(([title, { colour, lines }]) => [
    title,
    lines.map((line) => createEntry(colour, line)),
  ]),
)
