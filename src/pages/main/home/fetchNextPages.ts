import type { RouteName } from '@/app/featurePackage'
import { fetchAhead } from '@/app/pageLoader'
import { lineIsDear } from '@/device/network'

/**
 * What the home tab cannot do without when the network goes: the other tab, and the way to a login.
 */
const always: RouteName[] = ['pages/homeUser/user', 'pages/login/login']

/** Where the home and mine tabs lead: fetched on lines that cost little. The others come when they open. */
const leisurely: RouteName[] = [
  'pages/subPack/randomClap/index/index',
  'pages/biddingSystem/home/index',
  'pages/villageInfo/home/index',
  'pages/PlantingClassroom/home/home',
  'pages/biddingResource/home/index',
  'pages/fundsSystem/fundsIndex/index',
  'pages/user/setting/setting',
]

/** Fetches pages that the user is likely to open next, while he looks at the home tab. */
export async function fetchNextPages() {
  await fetchAhead(always)
  if (!lineIsDear()) await fetchAhead(leisurely)
}
