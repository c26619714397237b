/*
 * Generates 240 letters to the trading platform, with an answer for about 70% of them. The
 * sample's index selects the type and then one of that type's texts, so question and answer belong
 * together. Sender, dates and flags come from the sample.
 */
import { getRegionPath } from './regionsSamples'
import { createSamples, type Sample } from './samples'

/** Title, text and answer, by type of letter. */
const letterTexts = {
  1: [
    [
      '建议竞价前多安排一次现场看地',
      '有些地块在山里，只看照片拿不准。建议公告期内至少组织两次集中看地，并提前在公告里写明时间和集合地点。',
      '建议很好。从下月起，面积超过五十亩的项目都会安排两次集中看地。',
    ],
    [
      '希望公告里写清楚灌溉和机耕道情况',
      '种水稻的最关心水和路，请在公告里加一栏。',
      '已在项目信息中增加“交通和灌溉”两项，新发布的项目会陆续补齐。',
    ],
    [
      '建议保证金可以分两次交，减轻小农户在春耕备耕时节的资金压力，同时把退还时间写进每一份公告',
      '春耕前买种子买肥料都要钱，一次交齐有困难。',
      '保证金需一次缴清，以保证竞价公平；退还时间已写入公告。',
    ],
  ],
  2: [
    [
      '保证金超过五个工作日还没有退',
      '上个月竞价没有成功，保证金到现在还没退到账上，打电话一直没人接。',
      '经查，因账户名多写一个字被银行退回。已重新汇出，请于明日查收。',
    ],
    [
      '公告写的面积和实际不一样',
      '现场量了一下，少了将近两亩，请核实。',
      '已安排重新勘测，结果出来前该项目暂停竞价。',
    ],
  ],
  3: [
    [
      '外村人可以报名承包山塘吗？',
      '我是邻村的，想承包山塘养鱼，不知道有没有资格限制。',
      '可以报名。同等条件下，本集体经济组织成员优先。',
    ],
    [
      '合同到期后，自己搭的大棚怎么算？',
      '想知道地上附着物归谁，有没有补偿。',
      '按合同约定处理。合同没有写明的，由双方协商，也可以申请调解。',
    ],
    [
      '鉴证书丢了怎么补办？',
      '搬家时找不到了，贷款要用。',
      '带身份证和合同到交易中心窗口补办，当天可取。',
    ],
  ],
} as const

function createLetter(sample: Sample) {
  const lx = String((sample.index % 3) + 1) as '1' | '2' | '3'
  const typeTexts: readonly (readonly [string, string, string])[] = letterTexts[lx]
  // Dividing by 3 first is needed because `index % 3` already selects the type; otherwise a type
  // with three texts would show only one of them. Index 7 has type 2 and gets 2 % 2, its first
  // text.
  const [bt, nr, answer] = typeTexts[Math.floor(sample.index / 3) % typeTexts.length]!
  // Drawn once, so that the state, the replier, the time, the answer and the second attachment
  // agree.
  const isAnswered = sample.withProbability(0.7)
  const isPublic = sample.withProbability(0.8)
  // An unanswered letter has empty strings in its reply fields. Reply times go back 0.29 days
  // further with each index.
  return {
    id: sample.id,
    userId: sample.person.userId,
    xm: sample.person.realName,
    sjh: sample.person.phone,
    lx: lx as string,
    // A letter is addressed to a city or a county.
    xzqh: getRegionPath(sample.spot.regionCode)[sample.index % 2 ? 1 : 2]!.code,
    bt,
    nr,
    sfgk: isPublic ? '1' : '2',
    sfgkb: isPublic ? '1' : '0',
    createTime: sample.time(),
    zt: isAnswered ? '1' : '0',
    replyUser: isAnswered ? '交易中心客服' : '',
    replyTime: isAnswered ? sample.day(-sample.index * 0.29, 'YYYY-MM-DD HH:mm:ss') : '',
    hfrn: isAnswered ? answer : '',
    fj: sample.withProbability(0.2) ? '报名申请表.pdf' : '',
    fj2: isAnswered && sample.withProbability(0.3) ? '流转合同范本.doc' : '',
  }
}

/** Letters to the trading platform. Each sample account has written some. */
export const tradingLetters = createSamples('trading letter', 240, createLetter)

export type SampleLetter = (typeof tradingLetters)[number]
