/*
 * Builds three lists of sample finance records: loans, grants and insurance policies. Each row
 * copies the id and name of the entity that the sample belongs to, so a row can be shown without a
 * second lookup. Dates are given as offsets in days, and amounts are small draws multiplied up to
 * round sums.
 */
import { createSamples } from './samples'

/** Adds midnight to a date, for fields that contain a time although only the date matters. */
const addMidnight = (day: string) => `${day} 00:00:00`

/**
 * The loan date is 30 to 700 days back and the end date 30 to 1000 days ahead, so the term of each
 * loan is still running. A draw of 12 gives an amount of 120000. The rate is free text that may be
 * a whole sentence, so it can't be treated as a number.
 */
export const entityLoans = createSamples('loan', 78, (sample) => ({
  id: sample.id,
  jyztid: sample.owner.entity.id,
  jyztmc: sample.owner.entity.name,
  dkyh: sample.pick(['农业银行', '邮储银行', '湖南省农村信用社', '农村商业银行', '其他银行']),
  dked: sample.number(2, 60) * 10000,
  ll: sample.pick(['3.65%', '4.35%', '年利率 3.85%，前两年只还利息，从第三年起按季度还本金']),
  isSubsidy: sample.pick([1, 0]),
  hkfs: sample.pick(['等额本金', '等额本息', '一次性还款']),
  dyw: sample.pick(['土地', '房屋', '其他']),
  dkrq: sample.day(-sample.number(30, 700)),
  hkjzrq: sample.day(sample.number(30, 1000)),
  sm: sample.pick(['购买烘干设备', '扩建大棚，支付土地流转费和第一年的人工工资', '春耕周转']),
  bz: sample.pick(['', '由农业担保公司担保']),
}))

/** Name, form and description of a grant. */
const grantKinds = [
  ['耕地地力保护补贴', '0', '按确权面积发放，每亩一百零五元。'],
  ['农机购置补贴', '0', '购买插秧机、烘干机各一台，按定额补贴。'],
  ['农担贷款贴息', '1', '贴息一年，贴息率百分之二。'],
  ['增值税返还', '2', '自产农产品销售环节减免。'],
  ['省级示范社奖补：冷链仓储设施建设与品牌推广项目（第二批）', '3', '划拨移动冷库一座。'],
  ['抗旱应急补助', '4', '抽水油费补助。'],
] as const

export const grants = createSamples('grant', 78, (sample) => {
  // Name, form and description come from one draw, so they fit together.
  const [mc, bzxs, bznr] = sample.pick(grantKinds)
  return {
    id: sample.id,
    jyztid: sample.owner.entity.id,
    jyztmc: sample.owner.entity.name,
    mc,
    bzxs,
    bzsj: addMidnight(sample.day(-sample.number(10, 900))),
    je: sample.number(6, 400) * 100,
    ms: sample.pick(['', '已公示七天，无异议']),
    bznr,
    bz: sample.pick(['', '打到合作社对公账户']),
  }
})

export const insurances = createSamples('insurance', 78, (sample) => {
  // One draw anchors all dates of a policy. With 100, it is taken out 105 days ago, cover runs
  // from 100 days ago to 265 days ahead, and the claim is paid 90 days ago. The minimum of 20
  // keeps that payment in the past, and the maximum of 300 keeps the cover running.
  const startDaysAgo = sample.number(20, 300)
  // Drawn once, so that the four claim fields are filled or empty together. The amount is then
  // null, the others empty text.
  const hasClaim = sample.withProbability(0.3)
  return {
    id: sample.id,
    jyztid: sample.owner.entity.id,
    jyztmc: sample.owner.entity.name,
    bxgs: sample.pick(['中华联合', '平安财险', '大地保险', '中国太平洋保险公司', '其他']),
    bf: sample.number(2, 80) * 100,
    tbsj: addMidnight(sample.day(-startDaysAgo - 5)),
    bzqxq: addMidnight(sample.day(-startDaysAgo)),
    bzqxz: addMidnight(sample.day(365 - startDaysAgo)),
    tbnr: sample.pick([
      '水稻完全成本保险',
      '柑橘气象指数保险',
      '大棚设施与棚内作物综合保险，含暴雪、大风和冰雹',
      '能繁母猪保险',
    ]),
    tbmj: sample.pick(['120亩', '36', '']),
    ms: sample.pick(['', '财政补贴八成保费']),
    lpqk: hasClaim ? '已理赔' : '',
    lpbz: hasClaim ? '七月洪涝，保险公司现场查勘后赔付' : '',
    lqsj: hasClaim ? addMidnight(sample.day(10 - startDaysAgo)) : '',
    lpje: hasClaim ? sample.number(5, 200) * 100 : null,
    bz: '',
  }
})
