import { findDictEntry, getDictionary } from './dictionaries'
import { createSamples, type Sample } from './samples'
import { createOutline } from './tradesFacts'

/** Variety, name without the village's name, largest amount, unit, and subject of the photos. */
const resourceKinds = [
  ['水田', '村口连片水田', 180, '亩', 'paddy'],
  ['经济林', '后山油茶林', 320, '亩', 'forest'],
  ['厂房', '原粮站旧厂房', 2400, '平方米', 'house'],
  ['山塘', '上屋山塘', 28, '亩', 'pond'],
  ['旱地', '河边旱地', 90, '亩', 'farm'],
  ['闲置校舍', '原村小学校舍', 1600, '平方米', 'school'],
  ['荒山', '北坡荒山（含林间机耕道、蓄水池及看护房，界址以勘测图为准）', 600, '亩', 'terraces'],
  ['温室大棚', '蔬菜育苗大棚', 2000, '平方米', 'farm'],
  ['农业机械', '村集体联合收割机', 6, '台', 'farm'],
  ['泵站', '灌溉泵站', 3, '处', 'river'],
  ['农房', '闲置农房', 260, '平方米', 'village'],
] as const

/** States in which someone uses the resource, with or without a contract. */
const usedStates = ['已出租', '集体使用', '免费借用', '被侵占']

function outlineOf(place: Sample['spot'], id: string) {
  const ring = createOutline({ ...place, id })
  const geometry = { coordinates: [[...ring, ring[0]]], type: 'Polygon' }
  return JSON.stringify({
    features: [{ geometry, type: 'Feature' }],
    type: 'FeatureCollection',
  })
}

function createResource(sample: Sample) {
  const [variety, nameSuffix, maxAmount, unit, photo] =
    resourceKinds[sample.index % resourceKinds.length]!
  const varietyEntries = getDictionary('产权资源品种').flatMap(({ children }) => children)
  const varietyEntry = varietyEntries.find(({ label }) => label === variety)!
  const unitGroup = getDictionary('产权资源数量单位').find(
    ({ dictCode }) => dictCode === varietyEntry.dictDesc,
  )!
  const pickCode = (name: string, labels?: string[]) =>
    findDictEntry(name, sample.pick(labels ?? getDictionary(name).map(({ label }) => label)))
      .dictCode
  const isUsed = sample.withProbability(0.5)
  const shzt = sample.pick(['1', '1', '1', '0', '2', '3'])
  const hasNoArea = unit !== '亩' && unit !== '平方米'
  return {
    jd: sample.spot.jd,
    wd: sample.spot.wd,
    xzqh: sample.spot.regionCode,
    id: sample.id,
    userId: sample.person.userId,
    resourseName: `${sample.village.name}${nameSuffix}`,
    addr: `${sample.address}${sample.number(1, 12)}组`,
    // Machines and pumping stations have no outline, and some land was never surveyed.
    gemo: hasNoArea || sample.withProbability(0.15) ? '' : outlineOf(sample.spot, sample.id),
    jypz: varietyEntry.dictCode.slice(0, 2),
    twolx: varietyEntry.dictCode,
    mjNum: hasNoArea ? sample.number(1, maxAmount) : sample.number(maxAmount / 10, maxAmount, 1),
    unit: unitGroup.children.find(({ label }) => label === unit)!.id,
    qszt: pickCode('农村资源权属状态'),
    fddbr: sample.withProbability(0.8) ? sample.name() : `${sample.village.name}股份经济合作社`,
    fddbrLxdh: sample.withProbability(0.9) ? sample.phone() : '',
    zt: pickCode('农村资源当前状态', isUsed ? usedStates : ['闲置', '撂荒']),
    contractTerm: isUsed ? `${sample.number(1, 10)}年` : '',
    contractStartTime: isUsed ? sample.day(-sample.number(100, 900)) : '',
    contractEndTime: isUsed ? sample.day(sample.number(100, 1500)) : '',
    workUserName: isUsed ? sample.name() : '',
    price: sample.withProbability(0.85) ? sample.number(60, 900) : '',
    priceUnit: findDictEntry('价格单位', unit === '亩' ? '元/亩/年' : '元/年').dictCode,
    transferIntention: pickCode('农村资源流转意向'),
    jyxxRemand: sample.withProbability(0.6)
      ? '希望由懂技术的种养大户或合作社整体承接，优先雇用本村劳力。'
      : '',
    bz: sample.withProbability(0.4) ? '每年汛期前须配合村里清理沟渠。' : '',
    picture: sample.photos(`photos/${photo}`, sample.number(0, 4)).join(),
    video: sample.index % 9 === 2 ? '/images/project-plenta/homeVideo.m4v?name=resource.mp4' : '',
    lyqd: '3',
    shzt,
    fbzt: shzt === '1' ? '1' : '0',
    // Resubmitted sample records still have the opinion from their earlier review.
    verifyOpnion: ['2', '3'].includes(shzt)
      ? '界址不清楚，请在地图上重新画出范围，并补充一张权属证明的照片。'
      : '',
    createTime: sample.time(),
  }
}

/** Two at each of the `spots`, so that every village of the county has some. */
export const villageResources = createSamples('villageResource', 268, createResource)

export type SampleResource = (typeof villageResources)[number]
