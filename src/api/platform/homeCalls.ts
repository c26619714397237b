import { get } from '../client/call'
import type { Rows } from '../client/request'
import type { DictItem } from './dictionary'

export interface BannerItem {
  /** Image URL. */
  url: string
  name: string
  /** A route of the app; some don't exist. */
  jumpLink: string | null
  /** 1 when it needs a login. */
  isIntercept: number
}

/** `type`: where the banners are shown, such as "brenu:app:index" for the home tab. */
export const getAppBanners = get<BannerItem[] | null, { serviceId: string; type: string }>(
  '/brenu/api/brenuBanner/getByServiceIdAndType',
)
/** Functions of the home tab's menu, as one list. */
export const getFunctionList = get<Partial<Rows<FunctionMenuItem>> | null, { type: string }>(
  '/brenu/api/brenuFunction/getFunctionImages',
)

/** A function that the home tab offers. */
export interface FunctionMenuItem {
  name: string
  description: string
  /** Address of the icon. */
  url: string
  /** A route of the app, or a web address; empty while there is none yet. */
  jumpLink: string
  /** "H5" for a web address. */
  jumpType: string
  /** 1 when it needs a login. */
  isIntercept: number
  /** Toast on tap while `jumpLink` is empty. */
  tip: string
}

/** Categories of the home tab; `dictDesc` is the icon's address. */
export const getMenuCategories = get<DictItem[] | null, { dictType: string }>(
  '/base/api/sys/dict/treeByType',
)
/** The functions by category title. */
export const getMenuFunctions = get<Record<string, FunctionMenuItem[]> | null, { type: string }>(
  '/brenu/api/brenuFunction/getNewFunctionImages',
)
