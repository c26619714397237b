/*
 * Generates 400 property-rights projects. The sample's index selects the transfer mode, and the
 * mode decides whether `createPurchase` or `createOffer` adds the remaining fields. The two return
 * different fields, so code that uses a project has to check for those that only offers have.
 */
import { findDictEntry } from './dictionaries'
import { getRegionPath } from './regionsSamples'
import { createSamples, type Sample } from './samples'

/**
 * Kind, variety, title without the village's name, price, its unit, largest area, its unit, and subject of the photos.
 */
const offerKinds = [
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

/** Codes of the transfer modes. In some requests, 2 stands for all modes without bidding. */
const modeCodes = { bidding: 1, listing: 2, negotiation: 3, procurement: 5 }
type TransferMode = keyof typeof modeCodes
const modeNames = { bidding: '公开竞价', listing: '公开挂牌', negotiation: '公开协商' }
/**
 * Eight slots: three biddings, three listings, one negotiation and one procurement. The order also
 * matters to the choice of `offerIndex`.
 */
const modeRotation: TransferMode[] = [
  ...(['bidding', 'listing', 'bidding', 'negotiation'] as const),
  ...(['bidding', 'listing', 'procurement', 'listing'] as const),
]

function createProject(sample: Sample) {
  const transferMode = modeRotation[sample.index % modeRotation.length]!
  // The project number starts with C for procurements and T for the rest, followed by the year and
  // a counter from 00001.
  return {
    ...sample.spot,
    id: sample.id,
    xmid: `${transferMode === 'procurement' ? 'C' : 'T'}${sample.time('YYYY')}${String(sample.index + 1).padStart(5, '0')}`,
    lzjyfs: modeCodes[transferMode],
    xzqh: sample.spot.regionCode,
    xzqhText: sample.address,
    xian: getRegionPath(sample.spot.regionCode)[2]!.name,
    wgrs: sample.number(0, 900),
    views: sample.number(0, 900),
    fbsj: sample.time(),
    ...(transferMode === 'procurement'
      ? createPurchase(sample)
      : createOffer(sample, transferMode)),
  }
}

const createPurchase = (sample: Sample) => ({
  jtcqlx: 8,
  xmmc: `${sample.village.name}机耕道硬化工程采购`,
  cgfs: findDictEntry('招标采购方式', sample.pick(['公开招标', '竞争性磋商', '询价采购'])).dictCode,
  bXmtp: sample.photos('photos/village').join(),
})

function createOffer(sample: Sample, transferMode: keyof typeof modeNames) {
  // Moves on three kinds for every eight samples, so index 8 gets kind 3. As 3 and 10 share no
  // factor, each slot of the mode rotation meets all ten kinds in time. A plain `index % 10` would
  // give biddings, which have even slots, only the kinds with even positions.
  const offerIndex = Math.floor((sample.index * 3) / 8) % offerKinds.length
  const [jtcqlx, variety, titleText, usualPrice, unit, largestArea, areaUnit, picture] =
    offerKinds[offerIndex]!
  const { id: varietyId, parentId, parentName } = findDictEntry('品种', variety)
  const isNegotiable = transferMode === 'negotiation'
  // The area ranges from a twentieth of the kind's largest area up to all of it. Negotiated
  // projects show a text in place of both the price and its unit.
  const row = {
    jtcqlx,
    xmmc: `${sample.village.name}${titleText}${sample.withProbability(0.12) ? '（含机耕道、蓄水池及管理用房，整体打包）' : ''}`,
    jypz: parentId,
    jypzText: parentName,
    varietyId,
    // For greenhouses, this code makes the app hide the tables of details.
    twolx: variety === '温室大棚' ? '2' : varietyId,
    twolxText: variety,
    jyfs: findDictEntry('转让方式', modeNames[transferMode]).dictCode,
    jyfsText: modeNames[transferMode],
    zmj: sample.number(largestArea / 20, largestArea, 1),
    zmjUnitText: sample.withProbability(0.8) ? areaUnit : '',
    gpdj: isNegotiable ? '面议' : Math.round(usualPrice * sample.number(0.8, 1.4, 2)),
    tdjydwText: isNegotiable ? '面议' : unit,
    xzzt: transferMode === 'bidding' ? '' : sample.pick([1, 1, 1, 2, 6]),
    bXmtp: sample.photos(`photos/${picture}`, sample.pick([0, 1, 1, 2, 3, 4])).join(),
  }
  // Keeps the largest projects available, because the trading hall shows them first.
  const isLarge = row.zmj > largestArea * 0.8
  // Biddings have an empty `xzzt`, which stays empty whatever their size. For other modes, more
  // than 80% of the largest area forces state 1: for paddy fields with a maximum of 260 mu, that
  // is above 208.
  return { ...row, xzzt: row.xzzt && isLarge ? 1 : row.xzzt }
}

/** Property-rights projects of every transfer mode. Newest first. */
export const projects = createSamples('trade', 400, createProject)

/**
 * A union of purchases and offers, so fields such as `twolxText` need an `in` check first.
 */
export type SampleProject = (typeof projects)[number]
