import { addResourceRoutes } from '../core/addResourceRoutes'
import { createListData, type Listing } from '../core/listing'
import { findUser, type Platform, readParams } from '../core/platform'
import { ok } from '../core/reply'
import { entities, entityTypeOf } from '../data/entities'
import { getOffers, isOfClass, type Offer } from '../data/market'
import { isWithinRegion } from '../data/regionsSamples'
import { projects } from '../data/trades'
import { villageArt } from '../data/villageArt'
import { villageCadres } from '../data/villageCadres'
import { villageCultures } from '../data/villagePostsSamples'
import {
  entitiesOf,
  isCadreOf,
  type SampleVillage,
  villageById,
  villages,
} from '../data/villagesSamples'

/** Adds a village's cadres and business entities. */
const toVillageOutput = (village: SampleVillage) => ({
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
  tJyglJtjjzzList: entitiesOf(village)
    .filter(({ jyztmc }) => entityTypeOf(jyztmc) === '农民专业合作社')
    .map(({ id, jyztmc, image }, index) => ({
      id,
      jyztmc,
      btt: image,
      jj: `${village.name}集体入股的合作社${index ? '。' : '，统一供种、统一收割、统一销售，年底按股分红，账目每季度在村部公开。'}`,
    })),
})

const toVillageSummary = ({
  id,
  name,
  introduction = '',
  villagePictureList = [],
}: SampleVillage) => ({
  id,
  name,
  introduction,
  photos: villagePictureList.map(({ url }) => url),
})

const productListing: Listing<Offer> = {
  customFilters: {
    // The region of the seller: the product may be elsewhere, or have no address.
    code: ({ businessId }, region) =>
      entities.some(
        ({ id, regionCode }) => id === businessId && isWithinRegion(regionCode, region),
      ),
    type: isOfClass,
  },
  replyFormat: 'records',
}

const toVillageProduct = (product: Offer) => ({
  id: product.id,
  mc: product.productName,
  cpms: product.productIntroduce,
  cpjg: product.price,
  cldw: product.unit,
  pictureUrl: [product.photo],
})

/** Fields that a village's cadres may edit. */
const editableFields = [
  'name',
  'address',
  'introduction',
  'jd',
  'wd',
  'villagePictureList',
] satisfies (keyof SampleVillage)[]

export function addVillageRoutes(platform: Platform) {
  const portalPath = '/portal/api/portals'

  for (const [name, picture] of Object.entries(villageArt))
    platform.get(`/images/project-plenta/village/${name}`, (_, reply) =>
      reply.type('image/svg+xml').send(picture),
    )
  platform.get(`${portalPath}/villageInfo/getData`, () =>
    ok({
      villageCount: villages.length,
      businessCount: entities.length,
      // An assumed number per village, not counted.
      assetsCount: 14 * villages.length,
      cultureCount: villageCultures.length,
      propertyRightCount: projects.length,
    }),
  )
  addResourceRoutes<SampleVillage>(platform, {
    rows: villages,
    canEdit: isCadreOf,
    convertInput: (input) =>
      Object.fromEntries(
        editableFields.filter((field) => field in input).map((field) => [field, input[field]]),
      ),
    list: {
      path: `${portalPath}/villageInfo/getPageList`,
      textFilters: ['name'],
      customFilters: { code: ({ dictCode }, region) => isWithinRegion(dictCode, region) },
      replyFormat: 'records',
      convertOutput: toVillageSummary,
    },
    detail: [
      { path: `${portalPath}/villageInfo/getVillageInfoById/:id`, convertOutput: toVillageOutput },
      {
        path: `${portalPath}/villageInfo/getVillageInfoByIdLogin/:id`,
        visibleTo: 'members',
        convertOutput: toVillageOutput,
      },
    ],
    update: ['/portal/api/villageInfo/updateInfoInApp', '/portal/api/villageInfo/updatePhotoInApp'],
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
    ok(isCadreOf(findUser(request), villageById(readParams(request).villageId))),
  )

  platform.get('/portal/api/mh/tJyztCp/getCpListByBusinessIdAndType', (request) =>
    ok(
      createListData(getOffers(), productListing, readParams(request), undefined, toVillageProduct),
    ),
  )
}
