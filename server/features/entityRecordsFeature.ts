import { addEntityRegisterRoutes } from '../core/addEntityRegisterRoutes'
import type { Feature } from '../core/platform'
import { entityMembers, machines, materialPosts, purchases } from '../data/entityAssets'
import { entityLoans, grants, insurances } from '../data/entityFinanceSamples'

/** Returns the date part of a stored time. */
const getDatePart = (day: string | null | undefined) => (day ?? '').slice(0, 10)

/** Serves entities' purchases, machines, members and material posts. */
export const addEntityAssetRoutes: Feature = (platform) => {
  addEntityRegisterRoutes<(typeof purchases)[number]>(platform, {
    rows: purchases,
    owner: 'jyztid',
    list: {
      path: '/portal/api/mh/tJyztScwz/getJyztScwzListByJyztId',
      entityParam: 'id',
      exactFilters: ['tzlx'],
      customFilters: { search: ({ mc }, text) => mc.includes(text) },
    },
    add: '/portal/api/mh/tJyztScwz/addScwz',
    update: '/portal/api/mh/tJyztScwz',
    remove: '/portal/api/mh/tJyztScwz/:id',
  })

  addEntityRegisterRoutes<(typeof machines)[number]>(platform, {
    rows: machines,
    owner: 'jyztid',
    list: {
      path: '/portal/api/mh/tJyztNj/getJyztNjListByJyztId',
      entityParam: 'id',
      customFilters: { search: ({ njmc }, text) => njmc.includes(text) },
    },
    add: '/portal/api/mh/tJyztNj',
    update: '/portal/api/mh/tJyztNj',
    remove: '/portal/api/mh/tJyztNj/:id',
  })

  addEntityRegisterRoutes<(typeof entityMembers)[number]>(platform, {
    rows: entityMembers,
    owner: 'jyztid',
    list: {
      path: '/portal/api/mh/tJyztCy/getByCymcOrCyzjhm',
      entityParam: 'businessId',
      customFilters: { keyWord: ({ cymc, cyzjhm }, text) => `${cymc}\n${cyzjhm}`.includes(text) },
    },
    add: '/portal/api/mh/tJyztCy/create',
    update: '/portal/api/mh/tJyztCy/update',
    remove: '/portal/api/mh/tJyztCy/:id',
  })

  addEntityRegisterRoutes<(typeof materialPosts)[number]>(platform, {
    rows: materialPosts,
    owner: 'jyztid',
    createdAtField: 'createTime',
    list: { path: '/portal/api/tJyztWzxq/list', entityParam: 'jyztid', textFilters: ['bt'] },
    add: '/portal/api/tJyztWzxq',
    update: '/portal/api/tJyztWzxq',
    remove: '/portal/api/tJyztWzxq',
  })
}

/** Serves entities' loans, grants and insurances. */
export const addEntityFinanceRoutes: Feature = (platform) => {
  addEntityRegisterRoutes<(typeof entityLoans)[number]>(platform, {
    rows: entityLoans,
    owner: 'jyztid',
    list: { path: '/portal/api/mh/tJyztDk/list', entityParam: 'jyztid', textFilters: ['dkyh'] },
    add: '/portal/api/mh/tJyztDk',
    update: '/portal/api/mh/tJyztDk',
    remove: '/portal/api/mh/tJyztDk',
  })

  addEntityRegisterRoutes<(typeof grants)[number]>(platform, {
    rows: grants,
    owner: 'jyztid',
    convertOutput: (row) => ({ ...row, bzsjVo: getDatePart(row.bzsj) }),
    list: { path: '/portal/api/mh/tJyztBz/list', entityParam: 'jyztid', textFilters: ['mc'] },
    add: '/portal/api/mh/tJyztBz',
    update: '/portal/api/mh/tJyztBz',
    remove: '/portal/api/mh/tJyztBz',
  })

  addEntityRegisterRoutes<(typeof insurances)[number]>(platform, {
    rows: insurances,
    owner: 'jyztid',
    convertOutput: (row) => ({
      ...row,
      tbsjVo: getDatePart(row.tbsj),
      bzqxqVo: getDatePart(row.bzqxq),
      bzqxzVo: getDatePart(row.bzqxz),
    }),
    list: {
      path: '/portal/api/mh/tJyztBx/getJyztBxListByJyztId',
      entityParam: 'id',
      textFilters: ['bxgs'],
    },
    add: '/portal/api/mh/tJyztBx',
    update: '/portal/api/mh/tJyztBx',
    remove: '/portal/api/mh/tJyztBx',
  })
}
