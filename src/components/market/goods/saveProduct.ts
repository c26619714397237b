import type { Draft } from '@/api/client/recordTypes'
import {
  addProduct,
  getEntityProduct,
  type Product,
  updateProduct,
} from '@/api/market/entityProductCalls'
import { toText } from './productDraft'

/**
 * Saves a product from its form. `loadedSurplus` is the remaining yield that the form has loaded. If the user hasn't
 * changed it, the current one is sent: sales lower it on the server, also while the form is open.
 */
export async function saveProduct(
  { id, ...product }: Draft<Product> & { id?: string },
  loadedSurplus: Product['surplusProduction'] | undefined,
) {
  if (!id) return addProduct(product)
  if (product.surplusProduction !== loadedSurplus) return updateProduct({ ...product, id })
  const storedProduct = await getEntityProduct(id)
  if (storedProduct.code !== 200) return storedProduct
  const { surplusProduction = product.surplusProduction } = storedProduct.data ?? {}
  return updateProduct({ ...product, id, surplusProduction: toText(surplusProduction) })
}
