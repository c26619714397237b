import { wgs84ToGcj02 } from '../../src/utils/coordinates'
import { getFileUrl } from '../core/storedFiles'
import { findDictEntry } from './dictionaries'
import { traces } from './farmTracesSamples'
import { createSamples } from './samples'

/** Name, class, price, unit, and subject of the photo. */
const productKinds: [string, string, number, string, string][] = [
  ['高山稻花香米', '水稻', 6.8, '斤', 'rice'],
  ['蜜柚', '柚子', 4.5, '斤', 'pomelo'],
  ['霜后椪柑', '柑橘', 42, '箱', 'orange'],
  ['露天辣椒', '辣椒', 5, '斤', 'pepper'],
  ['林下散养土鸡蛋礼盒', '禽蛋', 58, '盒', 'egg'],
  ['明前绿茶', '绿茶', 180, '斤', 'tea'],
  ['原木香菇', '香菇', 38, '袋', 'mushroom'],
  ['黄桃', '桃', 65, '筐', 'peach'],
  ['粉糯南瓜', '南瓜', 1.2, '斤', 'pumpkin'],
  ['野山蜂蜜', '蜂蜜', 88, '瓶', 'honey'],
]

const videoUrl = getFileUrl('films/product.mp4')

/** Products in the registers of the sample accounts' entities. Newest first. */
export const farmProducts = createSamples('farmProduct', 45, (sample) => {
  const { entity, person } = sample.owner
  // Each entity sells all kinds in a different order, so that no list begins with three identical products.
  const kindIndex = Math.floor(sample.index / 3) + 3 * (sample.index % 3)
  const [mc, label, cpjg, cldw, photo] = productKinds[kindIndex % productKinds.length]!
  const { dictCode: pz } = findDictEntry('农产品分类', label)
  const [jd, wd] = wgs84ToGcj02(sample.spot.jd, sample.spot.wd)
  const estimatedOutput = 100 * sample.number(50, 120)
  const trace = traces.find(({ jyztId, classify }) => jyztId === entity.id && classify.endsWith(pz))
  return {
    id: sample.id,
    jyztid: entity.id,
    jyztmc: entity.name,
    mc,
    cpfl: pz.slice(0, 4),
    pz,
    cpflText: label,
    otherfl: '',
    cpsl: sample.number(20, 900),
    cpjg,
    cldw,
    otherdw: '',
    xsfs: sample.pick(['入园采摘', '网上订购', '送货上门', '其他']),
    saleStartTime: sample.day(-sample.number(1, 60)),
    saleEndTime: sample.day(sample.number(20, 200)),
    xszt: '',
    estimatedOutput,
    // Stock: larger than any sale, because one sale form rejects larger ones. Empty if nobody has counted it.
    surplusProduction: sample.withProbability(0.9)
      ? Math.round(estimatedOutput * sample.number(0.5, 1, 2))
      : '',
    nclDw: '',
    wz: sample.address,
    jd,
    wd,
    cpms: `${mc}，自家地里种养，按订单采收，当天发货，坏果包赔。`,
    pictureUrl: sample.withProbability(0.12)
      ? [videoUrl]
      : sample.photos(`products/${photo}`, sample.withProbability(0.1) ? 0 : sample.number(1, 3)),
    lxr: person.realName,
    lxdh: person.phone,
    bz: sample.pick(['', '十斤起送']),
    compId: 0,
    deleteFlag: 0,
    harvestId: trace?.harvestId ?? '',
    traceSourceId: trace?.id ?? '',
  }
})
