/*
 * Registers the endpoints behind the home page: menu, banners, weather and the home video. The
 * menu comes from the shared `homeMenu`, sent grouped by one route and as a flat list by another.
 * Banners are picked by the request's type from the table below and expanded from short tuples
 * into reply objects.
 */
import files from '@fastify/static'
import type { Platform } from '../core/platform'
import { ok } from '../core/reply'
import { resolveProjectPath } from '../core/resolveProjectPath'
import { getFileUrl } from '../core/storedFiles'
import { homeMenu } from '../data/homeMenu'

/**
 * Leaving out the fourth element makes `isIntercept` 0 in the reply.
 */
type Banner = [picture: string, name: string, jumpLink: string, login?: 'login']

/** Banners by the `type` in the request. Each home page that shows them sends its own type. */
const banners: Record<string, Banner[] | undefined> = {
  'brenu:app:index': [
    ['terraces-spring', '春耕补贴开始申报', '/pages/subsidy/home/index', 'login'],
    ['orchard-market', '当季鲜果产地直供', '/pages/farmProductSupplyAndSales/home/index'],
    ['village-photo', '随手拍下家乡的美', '/pages/subPack/randomClap/index/index'],
    ['river-news', '一周农业要闻', '/pages/homePage/ArticleList/index?id=3'],
  ],
  'business:app:index': [
    ['fields-farm', '示范家庭农场', '/pages/businessEntity/home/index'],
    ['orchard-harvest', '好品出深山', '/pages/businessEntity/home/goodProduct'],
  ],
  'breeding:app:index': [
    ['fields-lesson', '专家带您看苗情', '/pages/PlantingClassroom/home/home'],
    ['terraces-lesson', '水稻高产课堂', '/pages/PlantingClassroom/home/home'],
  ],
  'farmProduct:app:index': [
    ['orchard-fruit', '柑橘预售', '/pages/farmProductSupplyAndSales/home/supplyList'],
    ['river-fish', '稻田鱼上市', '/pages/farmProductSupplyAndSales/home/purchaseList'],
  ],
}

/**
 * `decorateReply: false` keeps the static plugin from adding `sendFile` to replies. Fastify
 * rejects adding the same decoration twice, so several registrations can coexist this way.
 */
export function addHomeRoutes(platform: Platform) {
  platform.get('/brenu/api/brenuFunction/getNewFunctionImages', () => ok(homeMenu))
  platform.get('/brenu/api/brenuFunction/getFunctionImages', () => {
    // `total` is counted after the cut, so a menu with 25 entries would report 20.
    const rows = Object.values(homeMenu).flat().slice(0, 20)
    return ok({ rows, total: rows.length })
  })
  // For 'terraces-spring' the picture is `banners/terraces-spring.jpg`, with the encoded name as
  // its `title` parameter and `isIntercept` 1. A missing or unknown type gives an empty list, not
  // an error.
  platform.get<{ Querystring: { type?: string } }>(
    '/brenu/api/brenuBanner/getByServiceIdAndType',
    ({ query }) =>
      ok(
        banners[query.type ?? '']?.map(([picture, name, jumpLink, login]) => ({
          url: `${getFileUrl(`banners/${picture}.jpg`)}?title=${encodeURIComponent(name)}`,
          name,
          jumpLink,
          isIntercept: login ? 1 : 0,
        })) ?? [],
      ),
  )
  platform.get('/brenu/api/brenuIndex/getWeatherInfo', () =>
    ok({ nowVO: { temp: '22', text: '多云' } }),
  )

  // `wildcard: false` gives each file its own route, so generated pictures under `prefix` stay reachable.
  void platform.register(files, {
    root: resolveProjectPath('server/data/homeVideo'),
    prefix: '/images/project-plenta/',
    wildcard: false,
    decorateReply: false,
    cacheControl: false,
  })
}
