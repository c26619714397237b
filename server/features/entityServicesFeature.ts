import { addEntityRegisterRoutes } from '../core/addEntityRegisterRoutes'
import type { Feature } from '../core/platform'
import { outsideServices, technicalServices } from '../data/entityServices'

/** Serves entities' technical services and services to the public. */
export const addEntityServiceRoutes: Feature = (platform) => {
  addEntityRegisterRoutes<(typeof technicalServices)[number]>(platform, {
    rows: technicalServices,
    owner: 'jyztid',
    list: {
      path: '/portal/api/mh/tJyztJsfw/getJyztJsfwListForSearch',
      entityParam: 'jyztId',
      customFilters: { search: ({ jsfw, lxzj }, text) => `${jsfw}\n${lxzj}`.includes(text) },
    },
    add: '/portal/api/mh/tJyztJsfw',
    update: '/portal/api/mh/tJyztJsfw',
    remove: '/portal/api/mh/tJyztJsfw/:id',
  })

  addEntityRegisterRoutes<(typeof outsideServices)[number]>(platform, {
    rows: outsideServices,
    owner: 'jyztid',
    list: {
      path: '/portal/api/tJyztDwfw/getByTitleAndType',
      entityParam: 'businessId',
      customFilters: { title: ({ bt }, text) => bt.includes(text) },
    },
    add: '/portal/api/tJyztDwfw',
    update: '/portal/api/tJyztDwfw',
    remove: '/portal/api/tJyztDwfw/:id',
  })
}
