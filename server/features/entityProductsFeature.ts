import { addEntityRegisterRoutes, canEditEntity } from '../core/addEntityRegisterRoutes'
import { type Feature, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { dictionary } from '../data/dictionaries'
import { isVideo } from '../data/entityHomepages'
import { farmProducts } from '../data/farmProducts'
import { farmSales } from '../data/farmSales'
import { posterPictures } from '../data/posterPictures'
import { registrations } from '../data/registrations'

type FarmProduct = (typeof farmProducts)[number]
type FarmSale = (typeof farmSales)[number]

function className({ cpfl, pz, cpflText }: FarmProduct) {
  const first = dictionary('农产品分类').find(({ dictCode }) => dictCode === cpfl)
  return first?.children.find(({ dictCode }) => dictCode === pz)?.label ?? first?.label ?? cpflText
}

/** Returns a product for lists, with class name and first photo or video. */
const showProduct = (product: FarmProduct) => {
  const [photo = ''] = product.pictureUrl
  const type = photo && (isVideo(photo) ? 'video' : 'photo')
  return { ...product, cpfl: className(product), type, photo }
}

/** Validates a product's name and remaining quantity, and adds the owner's name. */
function prepareProduct(sent: Partial<FarmProduct>) {
  if (sent.mc !== undefined && !/^.{1,10}$/u.test(sent.mc))
    throw new RequestError('产品名称为1-10个字符', 206)
  if (Number(sent.surplusProduction) > Number(sent.estimatedOutput))
    throw new RequestError('剩余产量不能大于预计总产量', 206)
  const owner = registrations.find(({ id }) => id === sent.jyztid)
  return { ...sent, jyztmc: owner?.name ?? sent.jyztmc }
}

const productOf = ({ productId }: Partial<FarmSale>) =>
  farmProducts.find(({ id }) => id === productId)

const withProduct = (sale: FarmSale) => ({ ...sale, productName: productOf(sale)?.mc ?? '' })

function prepareSale(sent: Partial<FarmSale>) {
  if (productOf(sent)?.jyztid !== sent.businessId)
    throw new RequestError('产品不存在或已被删除', 206)
  return sent
}

/** Serves entities' products and sales. A sale doesn't change the remaining quantity: the owner updates it. */
export const entityProducts: Feature = (platform) => {
  addEntityRegisterRoutes<FarmProduct>(platform, {
    rows: farmProducts,
    owner: 'jyztid',
    convertInput: prepareProduct,
    list: {
      path: '/portal/api/mh/tJyztCp/getJyztCpListByJyztId',
      entityParam: 'id',
      customFilters: { search: ({ mc }, text) => mc.includes(text) },
    },
    show: showProduct,
    detail: {
      path: '/portal/api/mh/tJyztCp/:id',
      visibleTo: 'members',
      show: (product) => product,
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
    convertInput: prepareSale,
    show: withProduct,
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

  const folder = '/images/project-plenta/businessEntity/farmManage/'
  for (const [name, picture] of Object.entries(posterPictures))
    platform.get(folder + name, (_, reply) => reply.type('image/svg+xml').send(picture))
}
