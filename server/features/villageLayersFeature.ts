/*
 * Registers list, add, update and remove routes for village plans and homestays.
 * `canEditVillageRecord` guards the editing of both. On saving, `convertInput` derives the fields
 * that the lists filter by or display, so these don't depend on what the client sends.
 */
import { addResourceRoutes, stringifyObjects } from '../core/addResourceRoutes'
import type { Platform } from '../core/platform'
import { getDictionary } from '../data/dictionaries'
import { villageHomestays, villagePlans } from '../data/villageLayersSamples'
import { canEditVillageRecord, villageIdOf } from '../data/villagesSamples'
import { getExcerpt } from './villagePostsFeature'

const getTypeLabels = () =>
  new Map(
    getDictionary('本村规划类型')
      .flatMap(({ children }) => children)
      .map(({ dictCode, label }) => [dictCode, label]),
  )

/** Serves a village's plans and homestays, which the app shows on maps. */
export function addVillageLayerRoutes(platform: Platform) {
  const planPath = '/portal/api/villagePlan'
  addResourceRoutes<(typeof villagePlans)[number]>(platform, {
    rows: villagePlans,
    canEdit: canEditVillageRecord,
    // Derived fields follow the spread, so they override submitted ones. For the type
    // "dljtgh01,dljtgh,", the label is looked up by "dljtgh01"; an unknown or missing type gives
    // an empty label.
    convertInput: (input) => ({
      ...stringifyObjects(input),
      isShow: 1,
      typeText: getTypeLabels().get(input.type?.split(',')[0] ?? '') ?? '',
      introductionText: getExcerpt(input.introduction),
      villageId: villageIdOf(input),
    }),
    list: {
      path: `${planPath}/getAllByVillageId`,
      exactFilters: ['villageId', 'isShow'],
      // The request sends only the kind, the second part of a plan's `type`.
      customFilters: { type: ({ type }, kind) => type.split(',')[1] === kind },
      replyFormat: 'bare',
    },
    add: planPath,
    update: planPath,
    remove: `${planPath}/:id`,
  })

  const homestayPath = '/portal/api/villageHomestay'
  addResourceRoutes<(typeof villageHomestays)[number]>(platform, {
    rows: villageHomestays,
    canEdit: canEditVillageRecord,
    createdAtField: 'createTime',
    // `isUp` and `villageId` are the two fields that the list filters by, so a homestay saved
    // without them couldn't be found there.
    convertInput: (input) => ({
      ...stringifyObjects(input),
      isUp: 1,
      htmlContent: getExcerpt(input.content),
      villageId: villageIdOf(input),
    }),
    list: { path: `${homestayPath}/noLogin/list`, exactFilters: ['villageId', 'isUp'] },
    add: homestayPath,
    update: homestayPath,
    remove: `${homestayPath}/:id`,
  })
}
