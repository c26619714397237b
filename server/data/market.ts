import { chance } from './chance'
import { dictionary } from './dictionaries'
import { entities, isThere } from './entities'
import { isVideo } from './entityHomepages'
import { farmProducts } from './farmProducts'
import { farmSales } from './farmSales'
import { postedBy, products } from './goodsSamples'

/** Returns a product class of either level, by its code. */
export const productClass = (code: string) =>
  dictionary('农产品分类')
    .flatMap((first) => [first, ...first.children])
    .find(({ dictCode }) => dictCode === code)

type FarmProduct = (typeof farmProducts)[number]

/** Converts a seller's record to the format for buyers. Returns an empty list if the entity isn't certified. */
function offer(product: FarmProduct) {
  const seller = entities.find(({ id }) => id === product.jyztid)
  if (!seller) return []
  const pictures = product.pictureUrl.map((url) => ({
    url,
    type: isVideo(url) ? 'video' : 'photo',
  }))
  const sales = farmSales.filter(({ productId }) => productId === product.id)
  return {
    ...postedBy(seller, { ...product, address: product.wz }),
    id: product.id,
    productId: product.id,
    productName: product.mc,
    productCate: product.pz || product.cpfl,
    classification: productClass(product.pz || product.cpfl)?.id ?? '',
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
    traceSourceId: product.traceSourceId,
    harvestId: product.harvestId,
  }
}

const keepsRegister = ({ businessId }: { businessId: string }) =>
  farmProducts.some(({ jyztid }) => jyztid === businessId)

/** Products of entities that keep no product register. */
const ofOthers = products
  .filter((product) => !keepsRegister(product))
  .map((product) => ({
    ...product,
    salesNum:
      chance('sold', product.id) < 0.15 ? 0 : Math.floor(9000 * chance('sales', product.id)),
  }))

/**
 * Returns everything for sale: the current products in the sample accounts' registers, then those of other entities.
 */
export const forSale = () => [...farmProducts.flatMap(offer), ...ofOthers.filter(isThere)]

export type Offer = ReturnType<typeof forSale>[number]

/** Whether a product belongs to a class or to one of its subclasses. */
export const isOfClass = ({ productCate }: Pick<Offer, 'productCate'>, code: string) =>
  productCate.startsWith(code)
