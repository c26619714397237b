import type { MarketLead } from '@/api/market/productMarketCalls'

export const amountOf = ({ buyingNum, unit }: MarketLead) => [buyingNum, unit].join('')
export const classOf = ({ secondClassifyVo, classifyVo }: MarketLead) =>
  secondClassifyVo || classifyVo || ''
export const sourceOf = ({ expectAddressVo }: MarketLead) => expectAddressVo || '全国'
