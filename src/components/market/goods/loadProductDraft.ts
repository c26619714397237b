import { getEntityProduct, type Product } from '@/api/market/entityProductCalls'
import { getOwnerSummary } from '@/api/people/businessEntityCalls'
import { getEntityContact } from '@/api/people/entityRegisterCalls'
import { getDictionary } from '@/api/platform/dictionary'
import { useUserStore } from '@/store/useUserStore'
import { isSameId } from '@/utils/isSameId'
import { withTimeout } from '@/utils/withTimeout'
import { classOfProduct, createDraft } from './productDraft'

/**
 * Loads the initial data of the product form: the stored product, or a new one prefilled from `initialProduct` and its
 * entity's contact.
 */
export async function loadProductDraft(initialProduct: Partial<Product>, isUpdate: boolean) {
  const [classes, { data, ...reply }] = await Promise.all([
    withTimeout(getDictionary('农产品分类')).catch(() => undefined),
    isUpdate ? loadStoredProduct(initialProduct.id) : prepareNewProduct(initialProduct),
  ])
  return {
    ...reply,
    data: data && { draft: data, productClass: classOfProduct(classes?.data ?? [], data) },
  }
}

async function loadStoredProduct(id: string | undefined) {
  if (!id) return { code: 200, data: null }
  const { data, ...reply } = await getEntityProduct(id)
  // Adds the id, in case the reply lacks it: without an id, saving would create a second product.
  return { ...reply, data: data && createDraft({ ...data, id }) }
}

async function prepareNewProduct(presetFields: Partial<Product>) {
  const { company_auth_info: userInfo, jyztId: currentEntityId, hasLogin } = useUserStore()
  const jyztid = presetFields.jyztid || currentEntityId
  // The product needs an entity, which is known only after the login.
  if (!jyztid && !hasLogin) return { code: 401, data: null }
  const isLoginEntity = isSameId(userInfo.jyztId, jyztid)
  const [contact, ownerSummary] = await Promise.all([
    withTimeout(getEntityContact({ businessId: jyztid })).catch(() => undefined),
    // Without the entity's name, buyers couldn't see who sells the product, so this request must not fail.
    isLoginEntity ? undefined : getOwnerSummary({ businessId: jyztid }),
  ])
  const { mc = '', cpfl = '', pz = '', cldw = '', estimatedOutput } = presetFields
  const { harvestId = '', traceSourceId = '' } = presetFields
  const draft = createDraft({
    mc,
    cpfl,
    pz,
    cldw,
    estimatedOutput,
    harvestId,
    traceSourceId,
    jyztid,
    jyztmc: isLoginEntity ? userInfo.jyztmc : (ownerSummary?.data?.businessName ?? ''),
    lxr: contact?.data?.lxr ?? '',
    lxdh: contact?.data?.lxdh ?? '',
  })
  return { code: 200, data: draft }
}
