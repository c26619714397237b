import { createVillageSamples, toParagraphs } from './villagePostsSamples'

/** Title, summary, subject of the cover, and URL of an external page. */
const investmentTexts = [
  [
    '老粮站改造项目寻找合作伙伴',
    '砖木仓房三栋共一千八百平方米，临村道，可做大米加工或乡村咖啡馆，租期最长二十年。',
    'house',
    '',
  ],
  ['梯田民宿集群招商', '已完成水电和污水管网，首期推出十二栋闲置农房。', 'homestay', ''],
  [
    '县级农业招商手册',
    '全县重点项目、用地和奖补政策一次看完。',
    'fields',
    'https://example.com/invest',
  ],
  ['山塘垂钓园承包经营', '水面三十六亩，可停车五十辆，周末客流稳定。', 'pond', ''],
  ['冷链分拣中心共建', '村集体出地，企业出设备，按股分红。', '', ''],
] as const

export const villageInvestments = createVillageSamples(
  'village investment',
  [16, 3],
  (sample, village) => {
    const [title, summary, photo, urlLink] = investmentTexts[sample.index % investmentTexts.length]!
    return {
      id: sample.id,
      villageId: village.id,
      code: village.dictCode,
      title,
      phone: sample.phone(),
      publishTime: sample.time(),
      urlLink: urlLink as string,
      abstractContent: summary,
      cover: photo ? sample.photos(`photos/${photo}`)[0]! : '',
      content: toParagraphs([
        summary,
        '<strong>合作方式</strong>：承租、入股或共同经营，均可面谈。',
        '看现场请提前一天联系，村部派人陪同。',
      ]),
    }
  },
)
