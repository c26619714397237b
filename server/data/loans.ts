import { people } from '../core/people'
import { homeProvinceCode, regionByCode, regionsIn } from './regionsSamples'
import { createSamples } from './samples'

const lenders = [
  {
    groupName: '云禾农村商业银行',
    groupLogo: 'menu/red/building-bank.png',
    introduce:
      '云禾农村商业银行扎根乡镇四十余年，在全省设有三百多个营业网点。支农客户经理每周到村办公，从申请到放款最快一个工作日。',
  },
  {
    groupName: '青禾村镇银行',
    groupLogo: 'menu/green/leaf.png',
    introduce: '青禾村镇银行只做本县生意：贷款审批在县内完成，农忙时节可以预约上门办理。',
  },
  {
    groupName: '岚浦普惠银行',
    groupLogo: 'menu/blue/ripple.png',
    introduce: '岚浦普惠银行面向小微企业和个体工商户，全程手机办理，随借随还，按天计息。',
  },
  {
    groupName: '谷丰农村信用合作联社',
    groupLogo: 'menu/amber/wheat.png',
    introduce: '谷丰农村信用合作联社由本地农户和合作社入股组成，社员享受利率优惠。',
  },
  { groupName: '穗安融资担保有限公司', groupLogo: '', introduce: '' },
]

const introductionHtml = (name: string) => `
<h3>产品介绍</h3>
<p>${name}用于购买种子、化肥、农机，支付人工和租金，也可以用来扩建大棚、冷库等生产设施。</p>
<h3>申请条件</h3>
<ol><li>年满18周岁，在本县有固定的经营场所；</li><li>经营满一年，无不良信用记录；</li><li>贷款用于生产经营，不得用于购房、投资。</li></ol>
<h3>还款方式</h3>
<table><tr><th>期限</th><th>还款方式</th></tr><tr><td>12个月以内</td><td>按月付息，到期还本</td></tr><tr><td>12至36个月</td><td>每月等额还款</td></tr></table>
<p>提前还款不收违约金。</p>`

const loanNames = [
  '惠农快贷',
  '春耕贷',
  '农机贷',
  '粮食规模种植贷',
  '家庭农场信用贷',
  '柑橘产业振兴贷',
  '合作社周转贷',
  '乡村民宿贷',
  '生猪养殖活体抵押贷',
  '农村产权抵押贷（土地经营权、林权、水面养殖权均可抵押）',
  '返乡创业贷',
]

const counties = regionsIn(regionByCode(homeProvinceCode)).flatMap(regionsIn)

/** Loan products, each offered by a lender in one county. */
export const loanProducts = createSamples('loan', 33, (sample) => {
  const lender = lenders[sample.index % lenders.length]!
  const name = loanNames[sample.index % loanNames.length]!
  const county = counties[(sample.index * 7) % counties.length]!
  return {
    id: sample.id,
    dkmc: name,
    zdnll: `${sample.number(2.9, 5.6, 2)}%`,
    zgdked: sample.pick(['10万元', '30万元', '50万元', '100万元', '300万元']),
    tag: sample.pick(['1,2', '2,3', '1,4', '3', '1,2,3,4']),
    applyNums: sample.number(0, 900),
    xzqh: county.code,
    linkeadd: '',
    introduction: sample.index % 7 === 5 ? '' : introductionHtml(name),
    lender,
    location: sample.index % 6 === 4 ? '' : county.name,
  }
})

export type SampleLoanProduct = (typeof loanProducts)[number]

export interface LoanApplication {
  id: string
  userId: string
  /** Loan product: its id, and its name at the time of the application. */
  pid: string
  dkmc: string
  groupName: string
  /** Application number. */
  jrsqId: string
  sqTime: string
  /** "1": the customer applied, "2": the lender applied for the customer. */
  lyqd: string
  jyztmc: string
  lxdh: string
  acceptState: string
}

/** The enterprise account has more than a page of applications. */
export const loanApplications: LoanApplication[] = createSamples(
  'loan application',
  26,
  (sample) => {
    const { userId, phone, nickname, entities } = sample.index < 13 ? people[2]! : sample.person
    const loan = loanProducts[sample.index % loanProducts.length]!
    return {
      id: sample.id,
      userId,
      pid: loan.id,
      dkmc: loan.dkmc,
      groupName: loan.lender.groupName,
      jrsqId: `DK${sample.time('YYYYMMDD')}${String(sample.index + 1).padStart(4, '0')}`,
      sqTime: sample.time(),
      lyqd: sample.index === 2 ? '2' : '1',
      jyztmc: entities[0]?.name ?? nickname,
      lxdh: phone,
      acceptState: sample.index % 3 ? '1' : '0',
    }
  },
)
