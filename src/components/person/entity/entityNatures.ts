import type { Choice } from '../../form/choice'

/** Types of business that an enterprise can choose from; records store the id. */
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

/** The two types that can't be chosen: a certified person, and a village's own organisation. */
export const naturalPerson: Choice = { text: '自然人', value: '1598240528955097089' }
export const villageCollective: Choice = { text: '农村集体经济组织', value: '1598240899492495361' }
