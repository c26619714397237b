import { addResourceRoutes, stringifyObjects } from '../core/addResourceRoutes'
import type { Platform } from '../core/platform'
import { dictionary } from '../data/dictionaries'
import { villageHomestays, villagePlans } from '../data/villageLayersSamples'
import { canEditVillageRecord, ownVillageByCode } from '../data/villagesSamples'
import { excerptOf } from './villagePostsFeature'

const typeNames = () =>
  new Map(
    dictionary('本村规划类型')
      .flatMap(({ children }) => children)
      .map(({ dictCode, label }) => [dictCode, label]),
  )

/** Serves plans and homestays, which only the village map shows. */
export function villageLayers(platform: Platform) {
  const planPath = '/portal/api/villagePlan'
  addResourceRoutes<(typeof villagePlans)[number]>(platform, {
    rows: villagePlans,
    canEdit: canEditVillageRecord,
    convertInput: (sent, person) => ({
      ...stringifyObjects(sent),
      isShow: 1,
      typeText: typeNames().get(sent.type?.split(',')[0] ?? '') ?? '',
      introductionText: excerptOf(sent.introduction),
      villageId: ownVillageByCode(person, (sent as { code?: string }).code).id,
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
    convertInput: (sent, person) => ({
      ...stringifyObjects(sent),
      isUp: 1,
      htmlContent: excerptOf(sent.content),
      villageId: ownVillageByCode(person, (sent as { code?: string }).code).id,
    }),
    list: { path: `${homestayPath}/noLogin/list`, exactFilters: ['villageId', 'isUp'] },
    add: homestayPath,
    update: homestayPath,
    remove: `${homestayPath}/:id`,
  })
}
