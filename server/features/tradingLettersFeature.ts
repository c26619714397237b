import { stamp } from '../core/now'
import type { Platform } from '../core/platform'
import { Refusal } from '../core/reply'
import { resource } from '../core/resource'
import { isWithinRegion } from '../data/regionsSamples'
import { type SampleLetter, tradingLetters } from '../data/tradingLetters'
import { byTime, publishedAt } from './publicationSearch'

const isPublic = ({ sfgk, zt }: SampleLetter) => sfgk === '1' && zt === '1'
const replied = ({ replyTime }: SampleLetter) => replyTime
const written = ({ createTime }: SampleLetter) => createTime

const answer = (row: SampleLetter) =>
  Object.assign(row, {
    zt: '1',
    replyUser: '交易中心客服',
    replyTime: stamp(),
    hfrn: '您好，来信已收到并转交承办单位，办理结果会电话告知您。',
  })

/** Serves letters to the trading platform: public ones to everyone, private ones only to their author. */
export function letters(platform: Platform) {
  const path = '/portal/api/tJyptTsjy'
  resource<SampleLetter>(platform, {
    rows: tradingLetters,
    owner: { user: 'userId' },
    reader: (_, letter) => isPublic(letter),
    time: 'createTime',
    take(sent) {
      if (!sent.xm || !sent.sjh || !sent.bt || !sent.nr) throw new Refusal('信件内容不完整')
      return { ...sent, zt: '0', replyTime: '', hfrn: '', fj2: '' }
    },
    review: { waiting: {}, passed: {}, refused: {}, then: answer },
    list: [
      {
        path: `${path}/list`,
        only: isPublic,
        equals: ['lx'],
        where: {
          xzqh: ({ xzqh }, region) => isWithinRegion(xzqh, region),
          ...publishedAt(replied),
        },
        sort: byTime(replied, ({ orderLx }) => orderLx === '3'),
        show: ({ id, bt, lx, createTime, replyTime }) => ({ id, bt, lx, createTime, replyTime }),
      },
      {
        path: `${path}/mh/list`,
        seenBy: 'owner',
        equals: ['lx', 'zt'],
        where: { search: ({ bt }, text) => bt.includes(text) },
        sort: (a, b, given) =>
          byTime(given.orderLx === '4' ? replied : written, () => false)(a, b, given),
      },
    ],
    detail: {
      path: `${path}/mh/:id`,
      show({ fj: fj1, sjh, ...letter }, person) {
        // Only the letter's author sees the phone number.
        return { ...letter, fj1, ...(person?.userId === letter.userId && { sjh }) }
      },
    },
    add: path,
  })
}
