import dayjs from 'dayjs'
import { wgs84ToGcj02 } from '../../src/utils/coordinates'
import { findDictEntry } from './dictionaries'
import { entities } from './entities'
import { createSamples, type Sample } from './samples'

/** A post of a business entity on the labour market. */
export interface LabourPost {
  id: string
  /** Id and name of the business entity. */
  jyztid: string
  jyztmc: string
  bt: string
  /** "0": the entity is looking for workers. "1": it is looking for work. */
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
  /** Position, GCJ-02. */
  jd: number | string
  wd: number | string
  yq: string
  photoList: string[]
  lxr: string
  lxdh: string
  createTime: string
  /** 1: pinned to the top of the market's list. */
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
 * Returns the post's entity, and whether it is looking for workers. Every twelfth post belongs to a certified entity of
 * a sample account, so that each of these entities has more than a page of both kinds.
 */
function ownerOf({ index }: Sample) {
  if (index % 12 === 0)
    return { owner: entities[(index / 12) % 3]!, isHiring: (index / 36) % 2 < 1 }
  return { owner: entities[3 + ((index * 7) % (entities.length - 3))]!, isHiring: index % 2 === 0 }
}

function createPay(sample: Sample, payPerDay: number) {
  if (sample.withProbability(0.12)) return { jg: '面议', jszq: '' }
  const [jszq, days] = sample.pick(payCycles)
  return { jg: String(Math.round(payPerDay * days * sample.number(0.9, 1.2, 2))), jszq }
}

function createPost(sample: Sample): LabourPost {
  const { owner, isHiring } = ownerOf(sample)
  const [work, job, skill, dailyPay, jobDescription] = sample.pick(jobKinds)
  const peopleCount = isHiring ? sample.number(1, 20) : sample.pick([1, 1, 1, 4, 8])
  const startDate = dayjs(sample.time()).add(sample.number(2, 12), 'day')
  const [jd, wd] = wgs84ToGcj02(
    sample.spot.jd + sample.number(-0.01, 0.01, 6),
    sample.spot.wd + sample.number(-0.01, 0.01, 6),
  )
  const hasPosition = sample.index < 4 || sample.withProbability(0.94)
  return {
    id: sample.id,
    jyztid: owner.id,
    jyztmc: owner.jyztmc,
    bt: isHiring
      ? sample.pick([
          `${job}招${peopleCount}人`,
          `${job}，要人`,
          `${sample.village.name}${job}急招${peopleCount}人，路远的可以来车接，雨天停工也管饭`,
        ])
      : skill,
    supplyOrDemand: isHiring ? '0' : '1',
    laborType: isHiring ? '找工人' : '找工作',
    xqgz: findDictEntry('劳务供需工种', work).dictCode,
    xqgzText: work,
    xqrs: peopleCount,
    ...createPay(sample, dailyPay),
    xqsjq: startDate.format('YYYY-MM-DD'),
    xqsjz: startDate.add(sample.number(1, 40), 'day').format('YYYY-MM-DD'),
    gzdd: sample.address + sample.pick(['', '村委会旁', '三组晒谷坪', '老粮站对面']),
    jd: hasPosition ? Number(jd.toFixed(6)) : '',
    wd: hasPosition ? Number(wd.toFixed(6)) : '',
    yq: isHiring
      ? `${jobDescription}\n身体健康，六十五岁以下，${sample.pick(['包一顿午饭', '包吃住', '自己带饭'])}。`
      : `${skill}。本村人，${sample.number(3, 30)}年经验，${sample.pick(['可以马上开工', '农忙时也有空', '附近乡镇都能去'])}。`,
    photoList: isHiring
      ? sample.photos(
          sample.pick(['photos/orchard', 'photos/paddy', 'photos/village']),
          sample.number(0, 4),
        )
      : [],
    lxr: sample.name(),
    lxdh: sample.withProbability(0.95) ? sample.phone() : '',
    createTime: sample.time(),
    topping: sample.index < 24 && sample.index % 5 === 1 ? 1 : 0,
  }
}

/** Posts of entities that are looking for workers or for work, newest first. */
export const labourPosts = createSamples('labourPost', 1000, createPost)
