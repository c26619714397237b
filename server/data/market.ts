import { getDictionary } from './dictionaries'
import { entities, entityExists } from './entities'
import { isVideo } from './entityHomepages'
import { farmProducts } from './farmProducts'
import { farmSales } from './farmSales'
import { traces } from './farmTracesSamples'
import { getFieldsWithOwnPosition, products } from './goodsSamples'
import { seededRandom } from './seededRandom'

/** Returns a product class of either level, by its code. */
export const findProductClass = (code: string) =>
  getDictionary('农产品分类')
    .flatMap((parentClass) => [parentClass, ...parentClass.children])
    .find(({ dictCode }) => dictCode === code)

type FarmProduct = (typeof farmProducts)[number]

/** Whether the product's trace still exists, and is the farm's own. A trace is deleted with its harvest. */
const hasTrace = ({ traceSourceId, jyztid }: FarmProduct) =>
  traces.some(({ id, jyztId }) => id === traceSourceId && jyztId === jyztid)

/** Converts a seller's record to the format for buyers. Returns an empty list if the entity isn't certified. */
function createOffer(product: FarmProduct) {
  const seller = entities.find(({ id }) => id === product.jyztid)
  if (!seller) return []
  const pictures = product.pictureUrl.map((url) => ({
    url,
    type: isVideo(url) ? 'video' : 'photo',
  }))
  const sales = farmSales.filter(({ productId }) => productId === product.id)
  return {
    ...getFieldsWithOwnPosition(seller, { ...product, address: product.wz }),
    contact: product.lxdh || seller.contact,
    id: product.id,
    productId: product.id,
    productName: product.mc,
    productCate: product.pz || product.cpfl,
    classification: findProductClass(product.pz || product.cpfl)?.id ?? '',
    price: product.cpjg,
    unit: product.cldw,
    salesType: product.xsfs,
    sellMethod: product.xsfs,
    photo: pictures[0]?.url ?? '',
    type: pictures[0]?.type ?? '',
    productPictureVOList: pictures,
    productIntroduce: product.cpms,
    location: product.wz,
    surplusNum: Number(product.surplusProduction) || 0,
    salesNum: sales.reduce((sum, { salesNum }) => sum + Number(salesNum), 0),
    saleStartTime: product.saleStartTime,
    saleEndTime: product.saleEndTime,
    ...(hasTrace(product) && {
      traceSourceId: product.traceSourceId,
      harvestId: product.harvestId,
    }),
  }
}

const hasProductRecords = ({ businessId }: { businessId: string }) =>
  farmProducts.some(({ jyztid }) => jyztid === businessId)

/** Products of entities without a product register. */
const otherOffers = products
  .filter((product) => !hasProductRecords(product))
  .map((product) => ({
    ...product,
    salesNum:
      seededRandom('sold', product.id) < 0.15
        ? 0
        : Math.floor(9000 * seededRandom('sales', product.id)),
  }))

/** Returns everything for sale: the current products in the registers, then those of entities without a register. */
export const getOffers = () => [
  ...farmProducts.flatMap(createOffer),
  ...otherOffers.filter(entityExists),
]

export type Offer = ReturnType<typeof getOffers>[number]

/** Whether a product belongs to a class or to one of its subclasses. */
export const isOfClass = ({ productCate }: Pick<Offer, 'productCate'>, code: string) =>
  productCate.startsWith(code)
