import { dictEntry } from './dictionaries'
import { regionPath } from './regionsSamples'
import { type Sample, samples } from './samples'

/**
 * Kind, variety, title after the village's name, price, its unit, largest area, its unit, and subject of the photos.
 */
const offers = [
  [1, '水田', '水田经营权流转', 620, '元/亩/年', 260, '亩', 'paddy'],
  [2, '经济林', '油茶林经营权转让', 180, '元/亩/年', 480, '亩', 'forest'],
  [4, '厂房', '集体厂房出租', 96000, '元/年', 2600, '平方米', 'house'],
  [1, '旱地', '旱地经营权流转', 380, '元/亩/年', 120, '亩', 'farm'],
  [3, '农房', '闲置农房出租', 6800, '元/年', 240, '平方米', 'village'],
  [4, '山塘', '山塘承包经营权', 8600, '元/年', 36, '亩', 'pond'],
  [4, '闲置校舍', '闲置校舍出租', 24000, '元/年', 1800, '平方米', 'school'],
  [2, '竹林', '竹林经营权转让', 150, '元/亩/年', 320, '亩', 'forest'],
  [1, '荒山', '荒山使用权承包', 60, '元/亩/年', 900, '亩', 'terraces'],
  [4, '温室大棚', '温室大棚出租', 5200, '元/年', 24, '亩', 'farm'],
] as const

/** Codes of the transfer modes. Some requests use 2 for all modes without bidding. */
const modeCodes = { bidding: 1, listing: 2, negotiation: 3, procurement: 5 }
type TransferMode = keyof typeof modeCodes
const modeNames = { bidding: '公开竞价', listing: '公开挂牌', negotiation: '公开协商' }
const modeRotation: TransferMode[] = [
  ...(['bidding', 'listing', 'bidding', 'negotiation'] as const),
  ...(['bidding', 'listing', 'procurement', 'listing'] as const),
]

function createProject(some: Sample) {
  const transferMode = modeRotation[some.index % modeRotation.length]!
  return {
    ...some.spot,
    id: some.id,
    xmid: `${transferMode === 'procurement' ? 'C' : 'T'}${some.time('YYYY')}${String(some.index + 1).padStart(5, '0')}`,
    lzjyfs: modeCodes[transferMode],
    xzqh: some.spot.regionCode,
    xzqhText: some.address,
    xian: regionPath(some.spot.regionCode)[2]!.name,
    wgrs: some.number(0, 900),
    views: some.number(0, 900),
    fbsj: some.time(),
    ...(transferMode === 'procurement' ? createPurchase(some) : createOffer(some, transferMode)),
  }
}

const createPurchase = (some: Sample) => ({
  jtcqlx: 8,
  xmmc: `${some.village.name}机耕道硬化工程采购`,
  cgfs: dictEntry('招标采购方式', some.pick(['公开招标', '竞争性磋商', '询价采购'])).dictCode,
  bXmtp: some.photos('photos/village').join(),
})

function createOffer(some: Sample, way: keyof typeof modeNames) {
  const offerIndex = Math.floor((some.index * 3) / 8) % offers.length
  const [jtcqlx, variety, titleText, usualPrice, unit, largestArea, areaUnit, picture] =
    offers[offerIndex]!
  const { id: varietyId, parentId, parentName } = dictEntry('品种', variety)
  const isNegotiable = way === 'negotiation'
  const row = {
    jtcqlx,
    xmmc: `${some.village.name}${titleText}${some.often(0.12) ? '（含机耕道、蓄水池及管理用房，整体打包）' : ''}`,
    jypz: parentId,
    jypzText: parentName,
    varietyId,
    // For greenhouses, this code makes the app hide the tables of details.
    twolx: variety === '温室大棚' ? '2' : varietyId,
    twolxText: variety,
    jyfs: dictEntry('转让方式', modeNames[way]).dictCode,
    jyfsText: modeNames[way],
    zmj: some.number(largestArea / 20, largestArea, 1),
    zmjUnitText: some.often(0.8) ? areaUnit : '',
    gpdj: isNegotiable ? '面议' : Math.round(usualPrice * some.number(0.8, 1.4, 2)),
    tdjydwText: isNegotiable ? '面议' : unit,
    xzzt: way === 'bidding' ? '' : some.pick([1, 1, 1, 2, 6]),
    bXmtp: some.photos(`photos/${picture}`, some.pick([0, 1, 1, 2, 3, 4])).join(),
  }
  // The hall shows the largest projects first, so these are still available.
  const isLarge = row.zmj > largestArea * 0.8
  return { ...row, xzzt: row.xzzt && isLarge ? 1 : row.xzzt }
}

/** Property-rights projects of every transfer mode. Newest first. */
export const projects = samples('trade', 400, createProject)

export type SampleProject = (typeof projects)[number]
