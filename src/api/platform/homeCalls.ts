import { get } from '../client/call'
import type { Rows } from '../client/request'
import type { DictItem } from './dictionary'

export interface BannerItem {
  /** Image URL. */
  url: string
  name: string
  /** App route. It may be empty, or unknown to the app. */
  jumpLink: string | null
  /** 1: requires a login. */
  isIntercept: number
}

/** `type`: page that shows the banners, such as "brenu:app:index" for the home tab. */
export const getAppBanners = get<BannerItem[] | null, { serviceId: string; type: string }>(
  '/brenu/api/brenuBanner/getByServiceIdAndType',
)
/** Returns functions of the home tab's menu as one list, without categories. */
export const getFunctionList = get<Partial<Rows<FunctionMenuItem>> | null, { type: string }>(
  '/brenu/api/brenuFunction/getFunctionImages',
)

/** A function that the home tab offers. */
export interface FunctionMenuItem {
  name: string
  description: string
  /** Icon URL. */
  url: string
  /** App route or web URL; empty if there is none yet. */
  jumpLink: string
  /** "H5" if `jumpLink` is a web URL. */
  jumpType: string
  /** 1: requires a login. */
  isIntercept: number
  /** Usually the toast on tap while `jumpLink` is empty. */
  tip: string
}

/** Categories of the home tab; `dictDesc` is the icon URL. */
export const getMenuCategories = get<DictItem[] | null, { dictType: string }>(
  '/base/api/sys/dict/treeByType',
)
/** Returns the functions, grouped by category title. */
export const getMenuFunctions = get<Record<string, FunctionMenuItem[]> | null, { type: string }>(
  '/brenu/api/brenuFunction/getNewFunctionImages',
)
