import { dictionary } from '../data/dictionaries'
import { entities } from '../data/entities'
import { products } from '../data/goods'
import { isWithinRegion } from '../data/regions'
import { projects } from '../data/trades'
import { villageCadres } from '../data/villageCadres'
import { villageCultures, villageNews, villageSupplies } from '../data/villagePosts'
import { entitiesOf, isCadreOf, type SampleVillage, villages } from '../data/villages'
import { askedBy, loggedIn, type Platform, textsOf } from '../platform'
import { ok, Refusal } from '../reply'
import { resource } from '../resource'

/** A village with its business entities. */
const wholeVillage = (village: SampleVillage) => ({
  ...village,
  villageMembersDTOList: villageCadres.filter(({ villageId }) => villageId === village.id),
  tJyglJyztList: entitiesOf(village).map(
    ({ id, jyztmc, image, representative, contact, addr }) => ({
      id,
      jyztmc,
      businessHead: image,
      lxr: representative,
      lxdh: contact,
      addr,
    }),
  ),
})

const briefly = ({ id, name, introduction = '', villagePictureList = [] }: SampleVillage) => ({
  id,
  name,
  introduction,
  photos: villagePictureList.map(({ url }) => url),
})

/** Asked for by 0, until the user has chosen a kind. */
const firstKind = dictionary('村社新闻类型')[0]!.dictCode

function villageById(id: string | undefined) {
  const village = villages.find((village) => village.id === id)
  if (!village) throw new Refusal('村庄不存在')
  return village
}

export function villagePortal(platform: Platform) {
  const portal = '/portal/api/portals'

  platform.get(`${portal}/villageInfo/getData`, () =>
    ok({
      villageCount: villages.length,
      businessCount: entities.length,
      // Their register is kept village by village.
      assetsCount: 14 * villages.length,
      cultureCount: villageCultures.length,
      propertyRightCount: projects.length,
    }),
  )
  resource<SampleVillage>(platform, {
    rows: villages,
    list: {
      path: `${portal}/villageInfo/getPageList`,
      contains: ['name'],
      where: { code: ({ dictCode }, region) => isWithinRegion(dictCode, region) },
      reply: 'records',
      show: briefly,
    },
    detail: [
      { path: `${portal}/villageInfo/getVillageInfoById/:id`, show: wholeVillage },
      {
        path: `${portal}/villageInfo/getVillageInfoByIdLogin/:id`,
        seenBy: 'members',
        show: wholeVillage,
      },
    ],
  })
  platform.get<{ Params: { id: string } }>(
    '/portal/api/villageInfo/getAllBusinessByVillageId/:id',
    ({ params }) =>
      ok(
        entitiesOf(villageById(params.id)).map(({ id, jyztmc, image, addr }) => ({
          id,
          jyztmc,
          btt: image,
          addr,
        })),
      ),
  )
  platform.get('/portal/api/villagePermission/isPermission', (request) =>
    ok(isCadreOf(askedBy(request), villageById(textsOf(request).villageId))),
  )

  resource<(typeof villageCadres)[number]>(platform, {
    rows: villageCadres,
    list: [
      {
        path: `${portal}/villageMembers/membersByVillageId`,
        equals: ['villageId', 'cadreType'],
        reply: 'bare',
      },
      {
        path: '/portal/api/villageMembers/getMembersByVillageId/:villageId',
        equals: ['villageId'],
        reply: 'bare',
      },
    ],
  })
  platform.get(`${portal}/villageMembers/isVillageMember`, (request) => {
    const { userId } = loggedIn(request)
    const cadre = villageCadres.find((row) => row.userId === userId)
    return ok({ isVillageMember: !!cadre, leaderId: cadre?.id ?? '' })
  })

  resource<(typeof villageNews)[number]>(platform, {
    rows: villageNews,
    list: {
      path: `${portal}/villageNotice/getListByVillageIdAndType`,
      equals: ['villageId'],
      where: {
        publishTypeCode: (row, code) => row.publishTypeCode === (code === '0' ? firstKind : code),
        keyWord: ({ title }, text) => title.includes(text),
      },
      reply: 'records',
    },
    detail: `${portal}/villageNotice/getDetailById/:id`,
  })
  resource<(typeof villageSupplies)[number]>(platform, {
    rows: villageSupplies,
    list: {
      path: `${portal}/villageSupplies/getByVillageIdAndType`,
      equals: ['villageId', 'provide'],
      reply: 'records',
    },
    detail: `${portal}/villageSupplies/:id`,
  })
  resource<(typeof villageCultures)[number]>(platform, {
    rows: villageCultures,
    list: { path: `${portal}/villageCulture/list`, equals: ['villageId', 'type'] },
    detail: '/portal/api/villageCulture/getNoLogin/:id',
  })

  resource<(typeof products)[number]>(platform, {
    rows: products,
    list: {
      path: '/portal/api/mh/tJyztCp/getCpListByBusinessIdAndType',
      where: {
        code: ({ regionCode }, region) => isWithinRegion(regionCode, region),
        type: ({ productCate }, kind) => productCate.startsWith(kind),
      },
      reply: 'records',
      show: ({ id, productName, productIntroduce, price, unit, photo }) => ({
        id,
        mc: productName,
        cpms: productIntroduce,
        cpjg: price,
        cldw: unit,
        pictureUrl: [photo],
      }),
    },
  })
}
