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

/** Serves what only the map of a village shows: plans and homestays. */
export function villageLayers(platform: Platform) {
  const planPath = '/portal/api/villagePlan'
  addResourceRoutes<(typeof villagePlans)[number]>(platform, {
    rows: villagePlans,
    editor: canEditVillageRecord,
    take: (sent, person) => ({
      ...stringifyObjects(sent),
      isShow: 1,
      typeText: typeNames().get(sent.type?.split(',')[0] ?? '') ?? '',
      introductionText: excerptOf(sent.introduction),
      villageId: ownVillageByCode(person, (sent as { code?: string }).code).id,
    }),
    list: {
      path: `${planPath}/getAllByVillageId`,
      equals: ['villageId', 'isShow'],
      // The request sends only the kind, the second part of a plan's `type`.
      where: { type: ({ type }, kind) => type.split(',')[1] === kind },
      reply: 'bare',
    },
    add: planPath,
    update: planPath,
    remove: `${planPath}/:id`,
  })

  const homestayPath = '/portal/api/villageHomestay'
  addResourceRoutes<(typeof villageHomestays)[number]>(platform, {
    rows: villageHomestays,
    editor: canEditVillageRecord,
    time: 'createTime',
    take: (sent, person) => ({
      ...stringifyObjects(sent),
      isUp: 1,
      htmlContent: excerptOf(sent.content),
      villageId: ownVillageByCode(person, (sent as { code?: string }).code).id,
    }),
    list: { path: `${homestayPath}/noLogin/list`, equals: ['villageId', 'isUp'] },
    add: homestayPath,
    update: homestayPath,
    remove: `${homestayPath}/:id`,
  })
}
