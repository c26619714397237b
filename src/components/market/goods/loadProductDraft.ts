import { getEntityProduct, type Product } from '@/api/market/entityProductCalls'
import { getEntityContact } from '@/api/people/entityRegisterCalls'
import { getDictionary } from '@/api/platform/dictionary'
import { useUserStore } from '@/store/useUserStore'
import { isSameId } from '@/utils/isSameId'
import { classOfProduct, draftOf } from './productDraft'

/**
 * Loads the initial data of the product form: the stored product, or a new one prefilled with `given` and the contact
 * of its entity.
 */
export async function loadProductDraft(given: Partial<Product>, edits: boolean) {
  const [tree, { data, ...reply }] = await Promise.all([
    getDictionary('农产品分类').then(
      (dictionary) => dictionary.data,
      () => [],
    ),
    edits ? storedProduct(given.id) : newProduct(given),
  ])
  return { ...reply, data: data && { draft: data, productClass: classOfProduct(tree, data) } }
}

async function storedProduct(id: string | undefined) {
  if (!id) return { code: 200, data: null }
  const { data, ...reply } = await getEntityProduct(id)
  // Uses the id from the list: if it were missing, saving would create a second product.
  return { ...reply, data: data && draftOf({ ...data, id }) }
}

async function newProduct(given: Partial<Product>) {
  const { company_auth_info: own, jyztId } = useUserStore()
  const contact = await getEntityContact({ businessId: jyztId }).catch(() => undefined)
  const { mc = '', cpfl = '', pz = '', cldw = '', estimatedOutput } = given
  const { harvestId = '', traceSourceId = '' } = given
  const draft = draftOf({
    mc,
    cpfl,
    pz,
    cldw,
    estimatedOutput,
    harvestId,
    traceSourceId,
    jyztmc: isSameId(own.jyztId, jyztId) ? own.jyztmc : '',
    lxr: contact?.data?.lxr ?? '',
    lxdh: contact?.data?.lxdh ?? '',
  })
  return { code: 200, data: draft }
}
