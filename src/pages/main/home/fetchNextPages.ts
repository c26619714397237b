import type { RouteName } from '@/app/featurePackage'
import { prefetchPages } from '@/app/pageLoader'
import { shouldSaveData } from '@/device/network'

/** Pages that the home tab needs even if the network fails: the other tab and the login page. */
const requiredPages: RouteName[] = ['pages/homeUser/user', 'pages/login/login']

/** Pages linked from the home and "我的" tabs, prefetched unless data should be saved. Others load when they open. */
const optionalPages: RouteName[] = [
  'pages/subPack/randomClap/index/index',
  'pages/biddingSystem/home/index',
  'pages/villageInfo/home/index',
  'pages/PlantingClassroom/home/home',
  'pages/biddingResource/home/index',
  'pages/fundsSystem/fundsIndex/index',
  'pages/user/setting/setting',
]

/** Prefetches pages that the user is likely to open next, while the home tab is shown. */
export async function fetchNextPages() {
  await prefetchPages(requiredPages)
  if (!shouldSaveData()) await prefetchPages(optionalPages)
}
