import { get } from '../client/call'
import type { FunctionMenuItem } from '../farm/classroomCalls'
import type { Rows } from '../client/request'

export interface BannerItem {
  /** Address of the picture. */
  url: string
  name: string
  /** A route of the app. */
  jumpLink: string
  /** 1 when it needs a login. */
  isIntercept: number
}

/** `type`: whose banners, such as "brenu:app:index" for the home tab. */
export const getAppBanners = get<BannerItem[] | null, { serviceId: string; type: string }>(
  '/brenu/api/brenuBanner/getByServiceIdAndType',
)
/** The same functions as the home tab's menu, as one list. */
export const getFunctionList = get<Partial<Rows<FunctionMenuItem>> | null, { type: string }>(
  '/brenu/api/brenuFunction/getFunctionImages',
)
/** `provinceZone`: names of province, city and county in one text. */
export const getWeather = get<
  { nowVO: { temp: string; text: string } } | null,
  { latitude: number; longitude: number; provinceZone: string }
>('/brenu/api/brenuIndex/getWeatherInfo')
