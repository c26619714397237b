import { addResourceRoutes, stringifyObjects } from '../core/addResourceRoutes'
import type { Platform } from '../core/platform'
import { getDictionary } from '../data/dictionaries'
import { villageInvestments } from '../data/villageInvestments'
import { villageNotices } from '../data/villageNotices'
import { villageCultures, villageNews, villageSupplies } from '../data/villagePostsSamples'
import { canEditVillageRecord, villageById, villageIdOf } from '../data/villagesSamples'

/** Kind for the code "0", which the village's home page sends until the user selects a kind. */
const firstKind = getDictionary('村社新闻类型')[0]!.dictCode

export const getExcerpt = (html = '') =>
  html
    .replace(/<[^>]+>/g, ' ')
    .trim()
    .slice(0, 90)

const isOfClass = ({ suppliesStr }: (typeof villageSupplies)[number], code: string) => {
  const { firstCode, secondCode } = JSON.parse(suppliesStr || '{}') as Record<string, string>
  return [firstCode, secondCode].includes(code)
}

/** Serves a village's publications, and users' supply and demand posts. */
export function addVillagePostRoutes(platform: Platform) {
  const portalPath = '/portal/api/portals'

  addResourceRoutes<(typeof villageNews)[number]>(platform, {
    rows: villageNews,
    list: {
      path: `${portalPath}/villageNotice/getListByVillageIdAndType`,
      exactFilters: ['villageId'],
      customFilters: {
        publishTypeCode: (row, code) => row.publishTypeCode === (code === '0' ? firstKind : code),
        keyWord: ({ title }, text) => title.includes(text),
      },
      replyFormat: 'records',
    },
    detail: `${portalPath}/villageNotice/getDetailById/:id`,
  })
  addResourceRoutes<(typeof villageNotices)[number]>(platform, {
    rows: villageNotices,
    list: {
      path: '/portal/api/villageNotice/getPageListLike',
      exactFilters: ['villageId'],
      textFilters: ['title'],
    },
    detail: '/portal/api/villageNotice/getDetailById/:id',
  })

  addResourceRoutes<(typeof villageSupplies)[number]>(platform, {
    rows: villageSupplies,
    owner: { user: 'userId' },
    createdAtField: 'createTime',
    convertInput: (input) => ({ ...input, villageId: villageById(input.villageId).id }),
    list: {
      path: `${portalPath}/villageSupplies/getByVillageIdAndType`,
      exactFilters: ['villageId', 'provide', 'userId'],
      customFilters: {
        suppliesStr: isOfClass,
        supplyTitle: ({ supplyTitle }, text) => supplyTitle.includes(text),
        title: ({ supplyTitle }, text) => supplyTitle.includes(text),
        createTime: ({ createTime }, day) => createTime.startsWith(day),
      },
      replyFormat: 'records',
    },
    detail: `${portalPath}/villageSupplies/:id`,
    add: `${portalPath}/villageSupplies`,
    update: `${portalPath}/villageSupplies`,
    remove: `${portalPath}/villageSupplies/:id`,
  })

  addResourceRoutes<(typeof villageInvestments)[number]>(platform, {
    rows: villageInvestments,
    canEdit: canEditVillageRecord,
    convertInput: (input) => ({ ...input, villageId: villageIdOf(input) }),
    convertOutput: (row) => ({ ...row, htmlContent: row.abstractContent }),
    list: {
      path: `${portalPath}/villageInvestment/getPageList`,
      exactFilters: ['villageId'],
      replyFormat: 'records',
    },
    detail: `${portalPath}/villageInvestment/:id`,
    add: '/portal/api/villageInvestment',
    update: '/portal/api/villageInvestment',
  })

  addResourceRoutes<(typeof villageCultures)[number]>(platform, {
    rows: villageCultures,
    canEdit: canEditVillageRecord,
    createdAtField: 'createTime',
    convertInput: (input) => ({
      picture: '',
      ...stringifyObjects(input),
      isUp: 1,
      htmlContent: getExcerpt(input.content),
      villageId: villageIdOf(input),
    }),
    list: { path: `${portalPath}/villageCulture/list`, exactFilters: ['villageId', 'type'] },
    detail: '/portal/api/villageCulture/getNoLogin/:id',
    add: '/portal/api/villageCulture',
    update: '/portal/api/villageCulture',
    remove: '/portal/api/villageCulture/:id',
  })
}
