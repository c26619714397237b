import type { MarketLead } from '@/api/market/productMarketCalls'
import { formatThousands } from '@/utils/displayFormats'

/** Returns the quantity with its unit. The quantity may be text instead of a number. */
export const amountOf = ({ buyingNum, unit }: MarketLead) =>
  [Number(buyingNum) ? formatThousands(buyingNum) : buyingNum, unit].join('')
export const classOfLead = ({ secondClassifyVo, classifyVo }: MarketLead) =>
  secondClassifyVo || classifyVo || ''
export const preferredOriginOf = ({ expectAddressVo }: MarketLead) => expectAddressVo || '全国'
