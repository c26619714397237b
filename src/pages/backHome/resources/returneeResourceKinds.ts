import type { ApiReply, Rows } from '@/api/client/request'
import {
  getOfferedAssets,
  getOfferedHelpers,
  getOfferedProducts,
  type OfferedAsset,
  type OfferedHelper,
  type OfferedProduct,
} from '@/api/village/returnHomeCalls'
import { confirm } from '@/app/messages'
import { navigateTo } from '@/app/pageStack'

/** Row of any resource kind, as its list returned it. Fields of the other kinds are missing. */
export type OfferedRow = { id: string } & Partial<OfferedProduct & OfferedAsset & OfferedHelper>

/** Labels by code: of the kinds of property, and of the kinds of projects. */
export interface Labels {
  property: Map<string, string>
  projects: Map<string, string>
}

/** Filters of a list. Empty strings don't filter. */
interface ResourceFilters {
  word: string
  /** The first and the second level of the first menu. */
  classes: string[]
  /** One choice of each group. */
  singles: string[]
  region: string
}

export interface ResourceKind {
  name: string
  /** The project's field that holds the chosen rows. */
  field: 'agriculturalProducts' | 'resourceAsset' | 'humanResources'
  searchable: boolean
  /** Label of the first menu, and the dictionary that fills it. */
  menu: string
  classes: string
  /** A choice needs both levels. */
  secondNeeded: boolean
  /** The second menu: each group has its own choices or those of a dictionary. */
  groups: { label: string; texts?: string[]; dictionary?: string }[]
  load: (page: Record<string, number>, by: ResourceFilters) => Promise<ApiReply<Rows<OfferedRow>>>
  describe: (row: OfferedRow, labels: Labels) => { title: string; facts: string[] }
  open?: (row: OfferedRow) => unknown
}

const unknownText = '暂无'

const industryOf = ({ expectedJobIndustry }: OfferedRow, { projects }: Labels) =>
  String(expectedJobIndustry ?? '')
    .split(',')
    .slice(0, 2)
    .flatMap((code) => projects.get(code) ?? [])
    .join('/') || unknownText

export const products: ResourceKind = {
  name: '产品资源',
  field: 'agriculturalProducts',
  searchable: true,
  menu: '产品分类',
  classes: '农产品分类',
  secondNeeded: false,
  groups: [{ label: '销售方式', texts: ['入园采摘', '网上订购', '送货上门'] }],
  load: (page, { word, classes, singles: [way = ''], region }) =>
    getOfferedProducts({ ...page, mc: word, type: classes.at(-1) ?? '', code: region, xsfs: way }),
  // Many sell the same product, so the seller is shown too.
  describe: ({ mc = '', cpfl, jyztmc }) => ({
    title: mc,
    facts: [`资源类型:${cpfl ?? ''}`, ...(jyztmc ? [jyztmc] : [])],
  }),
  open: ({ id }) => navigateTo('/pages/businessEntity/home/productDetail', { id }),
}

export const assets: ResourceKind = {
  name: '资产资源',
  field: 'resourceAsset',
  searchable: true,
  menu: '交易品种',
  classes: '产权资源品种',
  secondNeeded: true,
  groups: [
    { label: '当前状态', dictionary: '农村资源当前状态' },
    { label: '权属状态', dictionary: '农村资源权属状态' },
  ],
  load: (page, { word, classes: [jypz = '', twolx = ''], singles: [zt = '', qszt = ''], region }) =>
    getOfferedAssets({ ...page, jypz, twolx, zt, qszt, search: word, xzqh: region }),
  describe({ resourseName = '', jypz, twolx }, { property }) {
    const [first, second] = [jypz, twolx].map((code) => property.get(code ?? '') ?? unknownText)
    return { title: resourseName, facts: [`资源类型:${first}-${second}`] }
  },
  open: () => confirm({ content: '功能正在开发中', single: true }),
}

export const helpers: ResourceKind = {
  name: '人力资源',
  field: 'humanResources',
  searchable: false,
  menu: '工作类型',
  classes: '返乡创业项目类型',
  secondNeeded: true,
  groups: [
    { label: '用工类型', texts: ['临时工', '合同工'] },
    { label: '性别', texts: ['男', '女'] },
  ],
  load: (page, { classes: [, industry = ''], singles: [nature = '', sex = ''], region }) =>
    getOfferedHelpers({
      ...page,
      hasExpectedJobIndustry: 1,
      intendedWorkplace: region,
      expectedJobIndustry: industry,
      expectedJobNature: nature,
      sex,
    }),
  describe: (row, labels) => ({
    title: `姓名：${row.name ?? ''}`,
    facts: [
      `用工类型：${row.expectedJobNature || unknownText}`,
      `期望行业：${industryOf(row, labels)}`,
    ],
  }),
}

export const resourceKinds = [products, assets, helpers]
/** A tab without a list yet. */
const funds = '资金资源'
export const resourceTabs = [...resourceKinds, { name: funds }].map(({ name }) => ({
  name,
  text: name,
}))
