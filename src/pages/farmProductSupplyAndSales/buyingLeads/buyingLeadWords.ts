import type { MarketLead } from '@/api/market/productMarketCalls'
import { formatThousands } from '@/utils/displayFormats'

/** Returns the amount with its unit. Some users write it in words. */
export const amountOf = ({ buyingNum, unit }: MarketLead) =>
  [Number(buyingNum) ? formatThousands(buyingNum) : buyingNum, unit].join('')
export const classOfLead = ({ secondClassifyVo, classifyVo }: MarketLead) =>
  secondClassifyVo || classifyVo || ''
export const sourceOf = ({ expectAddressVo }: MarketLead) => expectAddressVo || '全国'
