import { addEntityRegisterRoutes, canEditEntity } from '../core/addEntityRegisterRoutes'
import { type Feature, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { getDictionary } from '../data/dictionaries'
import { entityCertifications } from '../data/entityCertifications'
import { isVideo } from '../data/entityHomepages'
import { farmProducts } from '../data/farmProducts'
import { farmSales } from '../data/farmSales'
import { posterPictures } from '../data/posterPictures'

type FarmProduct = (typeof farmProducts)[number]
type FarmSale = (typeof farmSales)[number]

function getClassLabel({ cpfl, pz, cpflText }: FarmProduct) {
  const productClass = getDictionary('农产品分类').find(({ dictCode }) => dictCode === cpfl)
  return (
    productClass?.children.find(({ dictCode }) => dictCode === pz)?.label ??
    productClass?.label ??
    cpflText
  )
}

/** Returns a product for lists, with class name and first photo or video. */
const toProductOutput = (product: FarmProduct) => {
  const [photo = ''] = product.pictureUrl
  const type = photo && (isVideo(photo) ? 'video' : 'photo')
  return { ...product, cpfl: getClassLabel(product), type, photo }
}

/** Validates a product's name and remaining quantity, and adds the owner's name. */
function toStoredProduct(input: Partial<FarmProduct>) {
  if (input.mc !== undefined && !/^.{1,10}$/u.test(input.mc))
    throw new RequestError('产品名称为1-10个字符', 206)
  if (Number(input.surplusProduction) > Number(input.estimatedOutput))
    throw new RequestError('剩余产量不能大于预计总产量', 206)
  const owner = entityCertifications.find(({ id }) => id === input.jyztid)
  return { ...input, jyztmc: owner?.name ?? input.jyztmc }
}

const productOf = ({ productId }: Partial<FarmSale>) =>
  farmProducts.find(({ id }) => id === productId)

const withProduct = (sale: FarmSale) => ({ ...sale, productName: productOf(sale)?.mc ?? '' })

/** By the sale's id: what it took from the remaining yield, if that was less than the sold quantity. */
const limitedQuantities = new Map<string, number>()

/** Takes a sale from its product's remaining yield, or adds it again. Does nothing if the yield is unknown. */
function changeYield(sale: FarmSale, sign: 1 | -1) {
  const product = productOf(sale)
  if (!product || product.surplusProduction === '') return
  const remainingYield = Number(product.surplusProduction)
  if (sign < 0 && Number(sale.salesNum) > remainingYield)
    limitedQuantities.set(sale.id, remainingYield)
  const quantity = limitedQuantities.get(sale.id) ?? Number(sale.salesNum)
  if (sign > 0) limitedQuantities.delete(sale.id)
  product.surplusProduction = Number((remainingYield + sign * quantity).toFixed(2))
}

/** Throws if the product doesn't exist. Only an earlier sale of a deleted product can still be changed. */
function validateSale(input: Partial<FarmSale>) {
  const storedSale = farmSales.find(({ id }) => id === input.id)
  const isSold = !!storedSale && storedSale.productId === input.productId
  const product = productOf(input)
  if (product ? product.jyztid !== input.businessId : !isSold)
    throw new RequestError('产品不存在或已被删除', 206)
  return input
}

/** Serves entities' products and sales. A sale lowers its product's remaining yield. */
export const addEntityProductRoutes: Feature = (platform) => {
  addEntityRegisterRoutes<FarmProduct>(platform, {
    rows: farmProducts,
    owner: 'jyztid',
    convertInput: toStoredProduct,
    list: {
      path: '/portal/api/mh/tJyztCp/getJyztCpListByJyztId',
      entityParam: 'id',
      customFilters: { search: ({ mc }, text) => mc.includes(text) },
    },
    convertOutput: toProductOutput,
    detail: {
      path: '/portal/api/mh/tJyztCp/:id',
      visibleTo: 'members',
      convertOutput: (product) => product,
    },
    add: '/portal/api/mh/tJyglJyzt/addProduct',
    update: '/portal/api/mh/tJyztCp/updateCp',
    remove: '/portal/api/mh/tJyztCp/:id',
  })
  platform.get('/portal/api/admin/mh/tJyglJyzt/getCpByJyztid', (request) => {
    const { jyztid } = readParams(request)
    if (!canEditEntity(requireUser(request), jyztid))
      throw new RequestError('您没有权限查看该经营主体')
    return ok(farmProducts.filter((product) => product.jyztid === jyztid))
  })

  addEntityRegisterRoutes<FarmSale>(platform, {
    rows: farmSales,
    owner: 'businessId',
    convertInput: validateSale,
    onAdded: (sale) => changeYield(sale, -1),
    onUpdated(sale, previousSale) {
      changeYield(previousSale, 1)
      changeYield(sale, -1)
    },
    onRemoved: (sale) => changeYield(sale, 1),
    convertOutput: withProduct,
    list: {
      path: '/portal/api/app/tJyztCpSales/getPageListByBusinessId',
      entityParam: 'businessId',
      customFilters: { productName: (sale, text) => withProduct(sale).productName.includes(text) },
      replyFormat: 'records',
    },
    detail: { path: '/portal/api/app/tJyztCpSales/getDetailsById', visibleTo: 'members' },
    add: '/portal/api/app/tJyztCpSales',
    update: '/portal/api/app/tJyztCpSales',
    remove: '/portal/api/app/tJyztCpSales/:id',
  })

  const imageFolder = '/images/project-plenta/businessEntity/farmManage/'
  for (const [name, picture] of Object.entries(posterPictures))
    platform.get(imageFolder + name, (_, reply) => reply.type('image/svg+xml').send(picture))
}
