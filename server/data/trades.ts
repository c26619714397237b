import dayjs from 'dayjs'
import { dictEntry } from './dictionaries'
import { chance, pick } from './chance'
import { regionByCode } from './regions'
import { addressOf, spots } from './spots'

/** What is traded, its variety, the unit of its price, the usual price, what its photo shows. */
const things = [
  ['水田经营权流转', '水田', '元/亩/年', 620, 'paddy'],
  ['山塘承包经营权', '山塘', '元/年', 8600, 'pond'],
  ['经济林经营权转让', '经济林', '元/亩/年', 180, 'forest'],
  ['闲置校舍出租', '闲置校舍', '元/年', 24000, 'school'],
  ['温室大棚出租', '温室大棚', '元/年', 5200, 'farm'],
] as const

const ways = { bidding: 1, listing: 2, negotiation: 3, procurement: 5 }
const time = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD 09:00:00')

/** Property-rights projects of every transfer mode. Newest first. */
export const trades = spots.slice(0, 48).map((spot, index) => {
  const id = String(1890000000000000000n + BigInt(index))
  const [thing, variety, unit, usual, picture] = pick(things, id)
  const way = (Object.keys(ways) as (keyof typeof ways)[])[index % 4]!
  const price = Math.round(usual * (0.8 + 0.6 * chance('price', id)))
  const village = regionByCode(spot.regionCode)!
  const project = {
    id,
    xmid: `${way === 'procurement' ? 'C' : 'T'}${dayjs().year()}${String(index + 1).padStart(5, '0')}`,
    lzjyfs: ways[way],
    xzqh: spot.regionCode,
    xzqhText: addressOf(spot),
    wgrs: Math.floor(400 * chance('onlookers', id)),
    bXmtp: index % 6 === 5 ? '' : `/images/photos/${picture}-${id}.jpg`,
  }
  if (way === 'procurement') {
    const cgfs = dictEntry(
      '招标采购方式',
      pick(['公开招标', '竞争性磋商', '询价采购'], id),
    ).dictCode
    return { ...project, xmmc: `${village.name}机耕道硬化工程采购`, cgfs }
  }
  const offered = {
    ...project,
    xmmc: `${village.name}${thing}`,
    jypz: dictEntry('品种', variety).parentId,
    twolxText: variety,
    zmj: Math.ceil(90 * chance('area', id)),
    tdjydwText: unit,
  }
  if (way === 'listing')
    return { ...offered, jyfsText: '公开挂牌', xzzt: 1 + (index % 3), gpdj: price }
  if (way === 'negotiation') return { ...offered, jyfsText: '公开协商', xzzt: 1, gpdj: '面议' }
  return {
    ...offered,
    jyfsText: '公开竞价',
    jpid: String(1891000000000000000n + BigInt(index)),
    jpzt: dictEntry('竞价项目状态', pick(['报名中', '竞价中', '已成交'], id)).dictCode,
    jgdwText: unit,
    qsjpjg: price,
    dqjpjg: index % 8 ? Math.round(price * 1.2) : '',
    bmkssj: time(-3),
    bmjssj: time(4),
    jpqssjj: time(5),
    jpjssj: time(6),
  }
})

/** Each procurement is told in a notice. */
export const notices = trades
  .filter(({ lzjyfs }) => lzjyfs === ways.procurement)
  .map(({ id: glid, xmid, xmmc, xzqh, xzqhText }, index) => ({
    id: String(1892000000000000000n + BigInt(index)),
    glid,
    xmid,
    xzqh,
    xzqhText,
    ggmc: `${xmmc}公告`,
    gglx: '1',
    lx: '4',
    fbsj: time(-index),
    fmimg: '',
  }))
