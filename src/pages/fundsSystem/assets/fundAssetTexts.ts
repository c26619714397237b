import type { FundProduct, FundResource } from '@/api/money/fundCalls'
import { findDictItem } from '@/api/platform/dictionary'
import { useDictionaries } from '@/components/form/useDictionaries'
import { jinToTonnes } from '@/components/market/goods/jinToTonnes'
import {
  type PropertyDictionaries,
  varietyOf,
} from '@/components/market/trading/propertyDictionaries'

const dictionaryNames = ['产权资源品种', '农村资源权属状态', '农村资源当前状态'] as const
type AssetDictionaries = Pick<PropertyDictionaries, (typeof dictionaryNames)[number]>

export const useAssetDictionaries = () => useDictionaries(dictionaryNames).dictionaries

export interface AssetText {
  title: string
  tags: string[]
  facts: string[]
}

export function toResourceText(
  resource: FundResource,
  dictionaries: AssetDictionaries | undefined,
): AssetText {
  const { variety, kind } = varietyOf(dictionaries?.产权资源品种, resource)
  const ownership = findDictItem(dictionaries?.农村资源权属状态, resource.qszt)
  const usage = findDictItem(dictionaries?.农村资源当前状态, resource.zt)
  return {
    title: resource.resourseName,
    tags: [variety?.label, kind?.label].filter((label) => label !== undefined),
    facts: [
      ownership && `权属状态：${ownership.label}`,
      usage && `当前状态：${usage.label}`,
      resource.fddbr && `权利人/法人 ${resource.fddbr}`,
      resource.fddbrLxdh && `联系电话：${resource.fddbrLxdh}`,
    ].filter((fact): fact is string => !!fact),
  }
}

export const toProductText = (product: Partial<FundProduct>): AssetText => ({
  title: product.mc ?? '',
  tags: [],
  facts: [
    `可售数量：${jinToTonnes(product.surplusProduction)} 吨`,
    `产品价格：${product.cpjg ?? ''}/${product.cldw ?? ''}`,
    product.xsfs && `销售方式：${product.xsfs}`,
    product.pz && `分类：${product.pz}`,
  ].filter((fact): fact is string => !!fact),
})
