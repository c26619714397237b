/*
 * Declares server calls by path, mostly as constants built with shared helpers whose type
 * arguments name the reply and the input. Many replies are typed `unknown`, so a caller has to
 * narrow them before use. A few functions do more: they reshape a captcha, convert a position
 * before a place search or prepare the query of a snapshot search. `agreed.ts` passes all of this
 * on with `export *`, where an explicit export of the same name would silently win.
 */
import { toast } from '@/app/messages'
import { gcj02ToWgs84 } from '@/utils/coordinates'
import { call, get, getById, getByPost, NoResponseError, post, put } from './client/call'
import { send, withQuery } from './client/transport'
import { loadCaptcha } from './people/loadCaptcha'
import { requestPlaces } from './place/geocoding'
import type { SnapshotSearch } from './village/snapshotCalls'

/* Server calls that the app itself doesn't use; code outside the app relies on their names. */

type Fields = Record<string, unknown>
type Degrees = number | string

/**
 * Takes the complete URL from the caller and hands on `data` alone; the rest of the reply is
 * dropped.
 */
export const getvacode = (url: string) => send(url).then(({ data }) => data)
/** Returns a captcha. `data`: picture as a data URL; `imageKey` in `headers`: key of the captcha. */
export async function imgcode() {
  const captcha = await loadCaptcha()
  // Failing here means that a caller who gets a result can read `headers.imageKey` without testing
  // for a missing captcha.
  if (!captcha) throw new NoResponseError('No picture of letters came')
  return { data: captcha.picture, headers: { imageKey: captcha.key } }
}

export const getArea = get<unknown, Fields>('/base/api/sys/dict/getNextLevelByCode')
/**
 * The suffix matters: `agreed.ts` already exports another call as `getDictList`, and under that
 * name this one would be hidden.
 */
export const getDictList_system = get<unknown, Fields>('/base/api/sys/dict/getDictList')
export const getTreeList = get<unknown, Fields>('/base/api/sys/dict/tree/list')
export const getTreeListByLevel = get<unknown, { level: number }>('/base/api/sysRegion/getByLevel')
/** Store and return the regions that the user has viewed. `getHotArea`: the regions that all users view most. */
export const addHistoryArea = post<unknown, Fields>('/brenu/api/tUserHistory')
export const getHistoryArea = get('/brenu/api/tUserHistory/viewHistoryArea/list')
export const getHotArea = get('/brenu/api/tUserHistory/viewHistoryHot/list')

export const getVillageIdByDictCode = get<unknown, Fields>(
  '/portal/api/portals/villageInfo/getIdByDictCode',
)
export const getVillageMessage = get<unknown, Fields>(
  '/portal/api/villageInfo/getVillageInfoByAddr',
)
/** Finds villages by partial name. */
export const getVillageName = get<unknown, { village: string }>(
  '/portal/api/villageInfo/getVillageAddrByVillageName',
)
export const getNewResidentInfoByPhone = get<unknown, { userId: string }>(
  '/portal/api/villageInfo/getNewResidentInfoByPhone',
)
export const getMyMessage = getById<unknown>('/portal/api/villageInfo/getVillageLoginUser/')
export const isSettleIn = get<unknown, Fields>('/portal/api/villageResident/isSettleIn')
export const editReturnInfoApi = put<unknown, Fields>('/portal/api/villageVillagerProject')

export const addTraceSource = post<unknown, Fields>('/portal/api/app/tJyztTraceSource')
export const viewBuyingNeed = getById<unknown>('/portal/api/app/tJyztBuyingLeads/')
export const updateAreaMsg = put<unknown, Fields>('/zzhc/api/dk')

export const showImages = get<unknown, Fields>('/portal/api/mh/tImages/showImages')
export const alreadySelectXZQHS = get<unknown, Fields>('/portal/api/mh/tServicesSites/mh/mhlist')
export const showJpSQS = get<unknown, Fields>('/portal/api/tJyglLrfsq/showJpSQS')
export const getShowVideo = get<unknown, Fields>('/portal/api/mh/file/getShowVideo')

export const getPageForumtList = get<unknown, Fields>('/brenu/api/breedingForum/getPageForumtList')
export const getClassAdsImages = get<unknown, Fields>(
  '/brenu/api/tBrenuHomepageColumn/getClassAdsImages',
)
export const IdentifyCropPictures = get<unknown, Fields>('/ai/crop/identify')
export const IdentifyCropInfestationImages = get<unknown, Fields>(
  '/survey/api/sur/python/image/identify',
)

/** `provinceZone`: names of province, city and county in one string. */
export const getWeather = get<
  { nowVO: { temp: string; text: string } } | null,
  { latitude: number; longitude: number; provinceZone: string }
>('/brenu/api/brenuIndex/getWeatherInfo')

/** Finds places within 10 km of a GCJ-02 position. */
export async function searchByNearby(keyWord: string, longitude?: Degrees, latitude?: Degrees) {
  // Tests for falsy values, so undefined, an empty string and the number 0 all end here, while the
  // text "0" passes. The caller then gets a toast and an empty object, not a rejection, and no
  // search is sent.
  if (!longitude || !latitude) {
    toast('经纬度坐标缺失')
    return {}
  }
  // GCJ-02 positions lie up to several hundred metres off WGS-84 ones in mainland China, so an
  // unconverted point would shift the whole search circle. `join()` puts a comma between the two
  // numbers, as in "116.39,39.9".
  const pointLonlat = gcj02ToWgs84(longitude, latitude).join()
  // The radius is in metres: 10000 makes the 10 km.
  const nearbySearch = { queryType: 3, level: 12, queryRadius: 10000, pointLonlat }
  // Asks for the first eight places at most; there is no way to request a further page.
  return requestPlaces({ keyWord, ...nearbySearch, start: 0, count: 8 })
}

/** Return the outlines for the snapshot map: all of them, or only the user's own. */
export const getRanges = get('/brenu/api/tClapInfo/getAllRangeArray')
export const getMyRanges = get('/brenu/api/tClapInfo/getMyAllRangeArray')
/**
 * The five searches built with this post to one path and differ only in their `queryKeys`:
 * `selectByDistance` names `distance`, `jd` and `wd`, for example, and `selectByNextLevelTotal`
 * adds `nextLevel`. The keys are checked against `SnapshotSearch`, so renaming a field there
 * breaks the build here and not the search at run time.
 */
const createSnapshotSearch = (...queryKeys: (keyof SnapshotSearch)[]) =>
  getByPost<unknown, SnapshotSearch>('/brenu/api/tClapInfo/selectByNextLevel', { queryKeys })
export const clapInfoByTypeTotal = createSnapshotSearch('nextLevel', 'area')
export const selectByDistance = createSnapshotSearch('distance', 'jd', 'wd')
export const selectByNextLevelTotal = createSnapshotSearch('nextLevel', 'distance', 'jd', 'wd')
export const selectBySpecialSort = createSnapshotSearch('specialSort')
export const selectBySpecialSortTotal = createSnapshotSearch('nextLevel', 'specialSort')
/**
 * Has a path of its own, whereas `clapInfoByTypeTotal` uses the shared one with `nextLevel` and
 * `area`. Despite the similar names, the two don't take the same keys.
 */
export const clapInfoByType = getByPost<unknown, SnapshotSearch>(
  '/brenu/api/tClapInfo/clapInfoByType',
  {
    queryKeys: ['clapType'],
  },
)
/**
 * Written out with `call` because the name is changed on its way into the query: an empty one
 * becomes undefined there, while `search` itself is passed on as it came. `isWrite: false` marks
 * this POST as a read.
 */
export const selectByNameClap = (search: SnapshotSearch) =>
  call<unknown>(
    withQuery('/brenu/api/tClapInfo/selectByName', { name: search.name || undefined }),
    search,
    'post',
    { isWrite: false },
  )
export const getClapInfoDetail = getByPost<unknown, { clapId: string }>(
  '/brenu/api/tClapInfo/getClapInfoDetail',
  { queryKeys: ['clapId'] },
)
export const upload = post<unknown, Fields>('/brenu/api/tClapInfo/fileUpload')
