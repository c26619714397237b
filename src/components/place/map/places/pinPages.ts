import type { MapPoi } from '@/api/place/mapMarkCalls'
import { navigateTo } from '@/app/pageStack'

const routes = {
  snapshot: '/pages/subPack/randomClap/index/randomClapDetail/index',
  entity: '/pages/businessEntity/businessEntitys/businessInfo/index',
} as const

export type DetailPage = keyof typeof routes

/** Returns a function that opens a point's page. */
export const createDetailOpener =
  (page: DetailPage) =>
  ({ id }: Pick<MapPoi, 'id'>) =>
    void navigateTo(routes[page], { id })
