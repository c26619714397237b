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

/** A resource of any kind, as the server's list returned it. Fields of the other kinds are missing. */
export type OfferedRow = { id: string } & Partial<OfferedProduct & OfferedAsset & OfferedHelper>

/** Labels of two dictionaries, by code: kinds of property, and kinds of projects. */
export interface ResourceLabels {
  property: Map<string, string>
  projects: Map<string, string>
}

/** Filters of a list. Empty strings don't filter. */
interface ResourceFilters {
  keyword: string
  /** Codes chosen in the first menu, one for each level. */
  classPath: string[]
  /** Value chosen in each group of the second menu. */
  groupChoices: string[]
  region: string
}

export interface ResourceKind {
  name: string
  /** Field of the project that stores the chosen rows. */
  field: 'agriculturalProducts' | 'resourceAsset' | 'humanResources'
  /** Whether the list has a search field. */
  isSearchable: boolean
  /** Label of the first menu. */
  menuLabel: string
  /** Name of the dictionary with the first menu's entries. */
  classDictionary: string
  /** Whether a first-level entry chosen in the first menu also requires a second-level one. */
  secondLevelRequired: boolean
  /** Groups of options in the second menu. The options are `texts` or the entries of a dictionary. */
  groups: { label: string; texts?: string[]; dictionary?: string }[]
  load: (
    page: Record<string, number>,
    filters: ResourceFilters,
  ) => Promise<ApiReply<Rows<OfferedRow>>>
  /** Returns the texts that a row shows. */
  describe: (row: OfferedRow, labels: ResourceLabels) => { title: string; facts: string[] }
  /** Called when the user taps the facts of a row. Without it, this tap toggles the selection. */
  open?: (row: OfferedRow) => unknown
}

const unknownText = '暂无'

const industryOf = ({ expectedJobIndustry }: OfferedRow, { projects }: ResourceLabels) =>
  String(expectedJobIndustry ?? '')
    .split(',')
    .slice(0, 2)
    .flatMap((code) => projects.get(code) ?? [])
    .join('/') || unknownText

export const productKind: ResourceKind = {
  name: '产品资源',
  field: 'agriculturalProducts',
  isSearchable: true,
  menuLabel: '产品分类',
  classDictionary: '农产品分类',
  secondLevelRequired: false,
  groups: [{ label: '销售方式', texts: ['入园采摘', '网上订购', '送货上门'] }],
  load: (page, { keyword, classPath, groupChoices: [saleMethod = ''], region }) =>
    getOfferedProducts({
      ...page,
      mc: keyword,
      type: classPath.at(-1) ?? '',
      code: region,
      xsfs: saleMethod,
    }),
  // Many entities sell a product of the same name, so the row also shows the seller.
  describe: ({ mc = '', cpfl, jyztmc }) => ({
    title: mc,
    facts: [`资源类型:${cpfl ?? ''}`, ...(jyztmc ? [jyztmc] : [])],
  }),
  open: ({ id }) => navigateTo('/pages/businessEntity/home/productDetail', { id }),
}

export const assetKind: ResourceKind = {
  name: '资产资源',
  field: 'resourceAsset',
  isSearchable: true,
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

export const helperKind: ResourceKind = {
  name: '人力资源',
  field: 'humanResources',
  isSearchable: false,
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

export const resourceKinds = [productKind, assetKind, helperKind]
/** Name of a tab that has no list yet. */
const fundsTabName = '资金资源'
export const resourceTabs = [...resourceKinds, { name: fundsTabName }].map(({ name }) => ({
  name,
  text: name,
}))
