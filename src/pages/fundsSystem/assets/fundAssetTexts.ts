import type { FundProduct, FundResource } from '@/api/money/fundCalls'
import { findDictItem } from '@/api/platform/dictionary'
import { useDictionaries } from '@/components/form/useDictionaries'
import { jinToTonnes } from '@/components/market/goods/jinToTonnes'
import {
  type PropertyDictionaries,
  varietyOf,
} from '@/components/market/trading/propertyDictionaries'

const dictionaries = ['产权资源品种', '农村资源权属状态', '农村资源当前状态'] as const
type AssetWords = Pick<PropertyDictionaries, (typeof dictionaries)[number]>

export const useAssetDictionaries = () => useDictionaries(dictionaries).words

export interface AssetText {
  title: string
  tags: string[]
  facts: string[]
}

export function resourceText(resource: FundResource, words: AssetWords | undefined): AssetText {
  const { variety, kind } = varietyOf(words?.产权资源品种, resource)
  const rights = findDictItem(words?.农村资源权属状态, resource.qszt)
  const use = findDictItem(words?.农村资源当前状态, resource.zt)
  return {
    title: resource.resourseName,
    tags: [variety?.label, kind?.label].filter((label) => label !== undefined),
    facts: [
      rights && `权属状态：${rights.label}`,
      use && `当前状态：${use.label}`,
      resource.fddbr && `权利人/法人 ${resource.fddbr}`,
      resource.fddbrLxdh && `联系电话：${resource.fddbrLxdh}`,
    ].filter((fact): fact is string => !!fact),
  }
}

export const productText = (product: Partial<FundProduct>): AssetText => ({
  title: product.mc ?? '',
  tags: [],
  facts: [
    `可售数量：${jinToTonnes(product.surplusProduction)} 吨`,
    `产品价格：${product.cpjg ?? ''}/${product.cldw ?? ''}`,
    product.xsfs && `销售方式：${product.xsfs}`,
    product.pz && `分类：${product.pz}`,
  ].filter((fact): fact is string => !!fact),
})
