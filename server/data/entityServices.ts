/*
 * Builds two lists of sample services: technical help from specialists, and offers to the public
 * such as rentals or meals. Kinds are assigned in rotation by sample index, so each one appears,
 * while the other details are mostly drawn.
 */
import { wgs84ToGcj02 } from '../../src/utils/coordinates'
import { createSamples } from './samples'

/**
 * Used in turn: with seven kinds, the sample with index 9 gets the entry at index 2.
 */
const technicalKinds = [
  '水稻机插秧技术指导',
  '柑橘高接换种',
  '油菜绿色防控',
  '测土配方施肥',
  '稻虾共作水质管理与投喂全程技术托管服务',
  '果树冬季修剪',
  '无人机植保飞防',
]

/** Technical help that entities offer. */
export const technicalServices = createSamples('technicalService', 78, (sample) => ({
  id: sample.id,
  jyztid: sample.owner.entity.id,
  jsfw: technicalKinds[sample.index % technicalKinds.length]!,
  lxzj: sample.name(),
  zjdh: sample.phone(),
  jsfwsj: sample.withProbability(0.9) ? sample.day(-sample.number(1, 300)) : '',
  zjsm: sample.pick([
    '高级农艺师，从事水稻栽培二十余年，主持过县里的集中育秧项目，常年下田指导。',
    '果树栽培土专家，擅长老果园改造。',
    '',
  ]),
  bz: sample.pick(['', '请提前三天预约', '雨天顺延']),
}))

/**
 * Wraps a URL in the list form that a service holds twice, as objects in `photoList` and as JSON
 * text in `zp`.
 */
const toPhotoList = (url: string) => [{ url }]

const outsideKinds = [
  ['收割机带机手出租', '农机租赁', '久保田全喂入收割机两台，带机手，十亩起割。'],
  ['周末采摘一日游', '乡村休闲', '柑橘、草莓按季采摘，有停车场和热茶，孩子可以喂羊。'],
  ['认养一亩稻田', '网上农场', '认养人随时看田里的画面，收割后寄新米。'],
  ['溪边农家菜', '餐饮服务', '柴火鸡、河虾、时令蔬菜，十人以上请提前一天订桌。'],
  ['大疆植保无人机出租及飞防作业承接（含药剂代购）', '农机租赁', '按亩计价。'],
] as const

/** Services that entities offer to the public. */
export const outsideServices = createSamples('outsideService', 72, (sample) => {
  // Title, type and description stay together as one entry. Index 7 leads to entry 2 of the five.
  const [title, fwlx, sm] = outsideKinds[sample.index % outsideKinds.length]!
  const [lon, lat] = wgs84ToGcj02(sample.spot.jd, sample.spot.wd)
  // The default keeps `url` a string if the list of photos is empty.
  const [url = ''] = sample.photos(`photos/${sample.pick(['terraces', 'orchard', 'river'])}`)
  return {
    id: sample.id,
    jyztid: sample.owner.entity.id,
    bt: title,
    fwlx,
    fwsjq: sample.day(-sample.number(10, 200)),
    fwsjz: sample.day(sample.number(10, 300)),
    dz: sample.address,
    jd: lon.toFixed(6),
    wd: lat.toFixed(6),
    sm,
    photoList: toPhotoList(url),
    fileType: 'image',
    zp: JSON.stringify(toPhotoList(url)),
    sp: '',
  }
})
