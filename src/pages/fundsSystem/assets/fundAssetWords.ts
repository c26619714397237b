import { entryOf, getDictionaries } from '@/api/platform/dictionary'
import type { FundProduct, FundResource } from '@/api/money/fundCalls'
import { tonnes } from '@/components/market/goods/tonnes'
import { type PropertyWords, varietyOf } from '@/components/market/trading/propertyWords'
import { useRecord } from '@/components/page/useRecord'

const dictionaries = ['产权资源品种', '农村资源权属状态', '农村资源当前状态'] as const
type AssetWords = Pick<PropertyWords, (typeof dictionaries)[number]>

export const useAssetWords = () =>
  useRecord(() => getDictionaries(dictionaries), { once: true }).record

export interface AssetText {
  title: string
  tags: string[]
  facts: string[]
}

export function resourceText(resource: FundResource, words: AssetWords | undefined): AssetText {
  const { variety, kind } = varietyOf(words?.产权资源品种, resource)
  const rights = entryOf(words?.农村资源权属状态, resource.qszt)
  const use = entryOf(words?.农村资源当前状态, resource.zt)
  return {
    title: resource.resourseName,
    tags: [variety?.label, kind?.label].filter((label) => label !== undefined),
    facts: [
      `权属状态：${rights?.label ?? ''}`,
      `当前状态：${use?.label ?? ''}`,
      `权利人/法人 ${resource.fddbr ?? ''}`,
      `联系电话：${resource.fddbrLxdh ?? ''}`,
    ],
  }
}

export const productText = (product: Partial<FundProduct>): AssetText => ({
  title: product.mc ?? '',
  tags: [],
  facts: [
    `可售数量：${tonnes(product.surplusProduction)} 吨`,
    `产品价格：${product.cpjg ?? ''}/${product.cldw ?? ''}`,
    `销售方式：${product.xsfs ?? ''}`,
    `分类：${product.pz ?? ''}`,
  ],
})
