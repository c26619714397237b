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
  keyword: string
  /** Selections on both levels of the first menu. */
  classPath: string[]
  /** Selection in each group. */
  groupChoices: string[]
  region: string
}

export interface ResourceKind {
  name: string
  /** The project's field that holds the chosen rows. */
  field: 'agriculturalProducts' | 'resourceAsset' | 'humanResources'
  searchable: boolean
  /** Label of the first menu, and the dictionary that fills it. */
  menuLabel: string
  classDictionary: string
  /** A choice needs both levels. */
  secondLevelRequired: boolean
  /** Groups of the second menu. Options come from `texts` or a dictionary. */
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
  menuLabel: '产品分类',
  classDictionary: '农产品分类',
  secondLevelRequired: false,
  groups: [{ label: '销售方式', texts: ['入园采摘', '网上订购', '送货上门'] }],
  load: (page, { keyword, classPath, groupChoices: [way = ''], region }) =>
    getOfferedProducts({
      ...page,
      mc: keyword,
      type: classPath.at(-1) ?? '',
      code: region,
      xsfs: way,
    }),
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
  menuLabel: '交易品种',
  classDictionary: '产权资源品种',
  secondLevelRequired: true,
  groups: [
    { label: '当前状态', dictionary: '农村资源当前状态' },
    { label: '权属状态', dictionary: '农村资源权属状态' },
  ],
  load: (
    page,
    { keyword, classPath: [jypz = '', twolx = ''], groupChoices: [zt = '', qszt = ''], region },
  ) => getOfferedAssets({ ...page, jypz, twolx, zt, qszt, search: keyword, xzqh: region }),
  describe({ resourseName = '', jypz, twolx }, { property }) {
    const [first, second] = [jypz, twolx].map((code) => property.get(code ?? '') ?? unknownText)
    return { title: resourseName, facts: [`资源类型:${first}-${second}`] }
  },
  open: () => confirm({ content: '功能正在开发中', singleButton: true }),
}

export const helpers: ResourceKind = {
  name: '人力资源',
  field: 'humanResources',
  searchable: false,
  menuLabel: '工作类型',
  classDictionary: '返乡创业项目类型',
  secondLevelRequired: true,
  groups: [
    { label: '用工类型', texts: ['临时工', '合同工'] },
    { label: '性别', texts: ['男', '女'] },
  ],
  load: (page, { classPath: [, industry = ''], groupChoices: [nature = '', sex = ''], region }) =>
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
