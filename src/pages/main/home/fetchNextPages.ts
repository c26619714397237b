import type { RouteName } from '@/app/featurePackage'
import { prefetchPages } from '@/app/pageLoader'
import { shouldSaveData } from '@/device/network'

/** Pages that must open from the home tab even if the network fails later: the "我的" tab and the login page. */
const requiredPages: RouteName[] = ['pages/homeUser/user', 'pages/login/login']

/** Pages linked from the home and "我的" tabs. On a slow network, or if the user saves data, they aren't prefetched. */
const optionalPages: RouteName[] = [
  'pages/subPack/randomClap/index/index',
  'pages/biddingSystem/home/index',
  'pages/villageInfo/home/index',
  'pages/PlantingClassroom/home/home',
  'pages/biddingResource/home/index',
  'pages/fundsSystem/fundsIndex/index',
  'pages/user/setting/setting',
]

/** Prefetches the pages that the user is likely to open from the home tab. */
export async function fetchNextPages() {
  await prefetchPages(requiredPages)
  if (!shouldSaveData()) await prefetchPages(optionalPages)
}
