import type { MapPoi } from '@/api/place/mapMarkCalls'
import type { Route } from '@/app/featurePackage'
import { navigateTo } from '@/app/pageStack'

const routes: Partial<Record<string, Route>> = {
  randomClap: '/pages/subPack/randomClap/index/randomClapDetail/index',
  businessEntity: '/pages/businessEntity/businessEntitys/businessInfo/index',
}

/** What opens a point's own page; nothing for maps whose points have none. */
export function detailOpener(containerType: string) {
  const route = routes[containerType]
  return route && (({ id }: Pick<MapPoi, 'id'>) => void navigateTo(route, { id }))
}
