import type { Platform } from '../core/platform'
import { asTexts, resource } from '../core/resource'
import { dictionary } from '../data/dictionaries'
import { villageHomestays, villagePlans } from '../data/villageLayersSamples'
import { isCadreFor, ownVillageByCode } from '../data/villagesSamples'
import { excerptOf } from './villagePostsFeature'

const typeNames = () =>
  new Map(
    dictionary('本村规划类型')
      .flatMap(({ children }) => children)
      .map(({ dictCode, label }) => [dictCode, label]),
  )

/** Serves what only the map of a village shows: plans and homestays. */
export function villageLayers(platform: Platform) {
  const plan = '/portal/api/villagePlan'
  resource<(typeof villagePlans)[number]>(platform, {
    rows: villagePlans,
    editor: isCadreFor,
    take: (sent, person) => ({
      ...asTexts(sent),
      isShow: 1,
      typeText: typeNames().get(sent.type?.split(',')[0] ?? '') ?? '',
      introductionText: excerptOf(sent.introduction),
      villageId: ownVillageByCode(person, (sent as { code?: string }).code).id,
    }),
    list: {
      path: `${plan}/getAllByVillageId`,
      equals: ['villageId', 'isShow'],
      // The request sends only the kind, the second part of a plan's `type`.
      where: { type: ({ type }, kind) => type.split(',')[1] === kind },
      reply: 'bare',
    },
    add: plan,
    update: plan,
    remove: `${plan}/:id`,
  })

  const homestay = '/portal/api/villageHomestay'
  resource<(typeof villageHomestays)[number]>(platform, {
    rows: villageHomestays,
    editor: isCadreFor,
    time: 'createTime',
    take: (sent, person) => ({
      ...asTexts(sent),
      isUp: 1,
      htmlContent: excerptOf(sent.content),
      villageId: ownVillageByCode(person, (sent as { code?: string }).code).id,
    }),
    list: { path: `${homestay}/noLogin/list`, equals: ['villageId', 'isUp'] },
    add: homestay,
    update: homestay,
    remove: `${homestay}/:id`,
  })
}
