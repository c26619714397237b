import dayjs from 'dayjs'
import { wgs84ToGcj02 } from '../../src/utils/coordinates'
import { dictEntry } from './dictionaries'
import { entities } from './entities'
import { type Sample, samples } from './samples'

/** A post of a business entity. `supplyOrDemand`: "0" if it looks for workers, "1" if it looks for work. */
export interface LabourPost {
  id: string
  /** Id and name of the business entity. */
  jyztid: string
  jyztmc: string
  bt: string
  supplyOrDemand: string
  laborType: string
  xqgz: string
  xqgzText: string
  xqrs: number | string
  jg: string
  jszq: string
  xqsjq: string
  xqsjz: string
  gzdd: string
  /** GCJ-02. */
  jd: number | string
  wd: number | string
  yq: string
  photoList: string[]
  lxr: string
  lxdh: string
  createTime: string
  /** 1: pinned to the top of the lists. */
  topping: number
}

/** Kind of work, title of a job, title of a worker's post, pay per day, and job description. */
const jobKinds = [
  ['采摘工', '柑橘采摘', '摘果又快又不伤皮', 160, '早上七点到下午五点，果子要带叶柄剪，轻拿轻放。'],
  [
    '种植工',
    '大棚蔬菜定植',
    '种菜二十年，会看苗',
    150,
    '移栽辣椒苗、铺膜、拉滴灌带，有经验的优先。',
  ],
  [
    '农机手',
    '早稻机收',
    '自带收割机，随叫随到',
    350,
    '田块平整，机耕道通到田边，按天算也可以按亩算。',
  ],
  [
    '普工',
    '稻谷晾晒装袋',
    '肯吃苦，什么活都能干',
    140,
    '晒谷、扬尘、装袋，五十斤一袋，晴天才开工。',
  ],
  ['养殖工', '蛋鸡场饲养', '养过猪也养过鸡', 170, '喂料、捡蛋、打扫鸡舍，包吃住，有单独宿舍。'],
  ['泥瓦工', '机耕道护坡砌筑', '砌墙贴砖都拿手', 280, '砌石护坡六十米，砂浆有搅拌机，自己带瓦刀。'],
  ['木工', '凉亭木架搭建', '老木匠，会做榫卯', 300, '观光园里搭两个凉亭，木料已经到场。'],
  ['建筑工', '烘干房钢架搭建', '会焊会架，有上岗证', 320, '高处作业，必须系安全带，买了意外险。'],
  ['油漆工', '民宿外墙粉刷', '刷墙不流挂，活细', 260, '两层小楼，脚手架已经搭好，颜色按样板来。'],
  ['搬运工', '西瓜装车', '力气大，能熬夜', 200, '凌晨四点装车，装完就走，当天结清。'],
  ['保姆', '照看一位老人', '做过六年保姆，爱干净', 130, '做三顿饭、陪着散步，老人能自己走动。'],
  ['厨师', '农忙时做大锅饭', '会做流水席', 220, '每天中午三十个人的饭菜，食材由我们买。'],
] as const

const payCycles = [
  ['按日支付', 1],
  ['按日支付', 1],
  ['按周支付', 6.5],
  ['按月支付', 26],
  ['按年支付', 300],
] as const

/**
 * Returns the owner. Every twelfth post belongs to a sample account, so that each of their lists has more than a page.
 */
function ownerOf({ index }: Sample) {
  if (index % 12 === 0) return { owner: entities[(index / 12) % 3]!, asks: (index / 36) % 2 < 1 }
  return { owner: entities[3 + ((index * 7) % (entities.length - 3))]!, asks: index % 2 === 0 }
}

function createPay(some: Sample, payPerDay: number) {
  if (some.often(0.12)) return { jg: '面议', jszq: '' }
  const [jszq, days] = some.pick(payCycles)
  return { jg: String(Math.round(payPerDay * days * some.number(0.9, 1.2, 2))), jszq }
}

function createPost(some: Sample): LabourPost {
  const { owner, asks } = ownerOf(some)
  const [work, job, skill, dailyPay, jobDescription] = some.pick(jobKinds)
  const peopleCount = asks ? some.number(1, 20) : some.pick([1, 1, 1, 4, 8])
  const start = dayjs(some.time()).add(some.number(2, 12), 'day')
  const [jd, wd] = wgs84ToGcj02(
    some.spot.jd + some.number(-0.01, 0.01, 6),
    some.spot.wd + some.number(-0.01, 0.01, 6),
  )
  const hasPosition = some.index < 4 || some.often(0.94)
  return {
    id: some.id,
    jyztid: owner.id,
    jyztmc: owner.jyztmc,
    bt: asks
      ? some.pick([
          `${job}招${peopleCount}人`,
          `${job}，要人`,
          `${some.village.name}${job}急招${peopleCount}人，路远的可以来车接，雨天停工也管饭`,
        ])
      : skill,
    supplyOrDemand: asks ? '0' : '1',
    laborType: asks ? '找工人' : '找工作',
    xqgz: dictEntry('劳务供需工种', work).dictCode,
    xqgzText: work,
    xqrs: peopleCount,
    ...createPay(some, dailyPay),
    xqsjq: start.format('YYYY-MM-DD'),
    xqsjz: start.add(some.number(1, 40), 'day').format('YYYY-MM-DD'),
    gzdd: some.address + some.pick(['', '村委会旁', '三组晒谷坪', '老粮站对面']),
    jd: hasPosition ? Number(jd.toFixed(6)) : '',
    wd: hasPosition ? Number(wd.toFixed(6)) : '',
    yq: asks
      ? `${jobDescription}\n身体健康，六十五岁以下，${some.pick(['包一顿午饭', '包吃住', '自己带饭'])}。`
      : `${skill}。本村人，${some.number(3, 30)}年经验，${some.pick(['可以马上开工', '农忙时也有空', '附近乡镇都能去'])}。`,
    photoList: asks
      ? some.photos(
          some.pick(['photos/orchard', 'photos/paddy', 'photos/village']),
          some.number(0, 4),
        )
      : [],
    lxr: some.name(),
    lxdh: some.often(0.95) ? some.phone() : '',
    createTime: some.time(),
    topping: some.index < 24 && some.index % 5 === 1 ? 1 : 0,
  }
}

/** Both sides of the labour market, newest first. The home tab, entity pages and registers show the same posts. */
export const labourPosts = samples('labourPost', 1000, createPost)
