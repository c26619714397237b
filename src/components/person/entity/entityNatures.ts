import type { Choice } from '../../form/choice'

/** Types of business that a user can choose for an enterprise. Records store the id (`value`). */
export const enterpriseNatures: Choice[] = [
  { text: '专业大户', value: '1878715729180639233' },
  { text: '家庭农场', value: '1598240839144849410' },
  { text: '农民专业合作社', value: '1598240729551880193' },
  { text: '农业龙头企业', value: '1878715822973665282' },
  { text: '其他经营性农业社会化服务组织', value: '1878715894947921922' },
  { text: '公司', value: '1598240940189827073' },
  { text: '农村承包经营户', value: '1598240673662779393' },
  { text: '个体工商户', value: '1866011077427433474' },
  { text: '其他', value: '1598240976348921858' },
]

/** Types that the certification sets itself: for a person, and for the economic organisation of a village. */
export const naturalPersonNature: Choice = { text: '自然人', value: '1598240528955097089' }
export const villageCollectiveNature: Choice = {
  text: '农村集体经济组织',
  value: '1598240899492495361',
}
