import { addResourceRoutes } from '../core/addResourceRoutes'
import { formatTime } from '../core/now'
import type { Platform } from '../core/platform'
import { RequestError } from '../core/reply'
import { isWithinRegion } from '../data/regionsSamples'
import { type SampleLetter, tradingLetters } from '../data/tradingLetters'
import { byTime, createPeriodFilter } from './publicationSearch'

const isPublic = ({ sfgk, zt }: SampleLetter) => sfgk === '1' && zt === '1'
const getReplyTime = ({ replyTime }: SampleLetter) => replyTime
const getCreateTime = ({ createTime }: SampleLetter) => createTime

const answerLetter = (row: SampleLetter) =>
  Object.assign(row, {
    zt: '1',
    replyUser: '交易中心客服',
    replyTime: formatTime(),
    hfrn: '您好，来信已收到并转交承办单位，办理结果会电话告知您。',
  })

/** Serves letters to the trading platform: public ones to everyone, private ones only to their author. */
export function letters(platform: Platform) {
  const path = '/portal/api/tJyptTsjy'
  addResourceRoutes<SampleLetter>(platform, {
    rows: tradingLetters,
    owner: { user: 'userId' },
    canRead: (_, letter) => isPublic(letter),
    createdAtField: 'createTime',
    convertInput(sent) {
      if (!sent.xm || !sent.sjh || !sent.bt || !sent.nr) throw new RequestError('信件内容不完整')
      return { ...sent, zt: '0', replyTime: '', hfrn: '', fj2: '' }
    },
    review: { waiting: {}, passed: {}, refused: {}, onReviewed: answerLetter },
    list: [
      {
        path: `${path}/list`,
        isListed: isPublic,
        exactFilters: ['lx'],
        customFilters: {
          xzqh: ({ xzqh }, region) => isWithinRegion(xzqh, region),
          ...createPeriodFilter(getReplyTime),
        },
        sort: byTime(getReplyTime, ({ orderLx }) => orderLx === '3'),
        show: ({ id, bt, lx, createTime, replyTime }) => ({ id, bt, lx, createTime, replyTime }),
      },
      {
        path: `${path}/mh/list`,
        visibleTo: 'owner',
        exactFilters: ['lx', 'zt'],
        customFilters: { search: ({ bt }, text) => bt.includes(text) },
        sort: (a, b, given) =>
          byTime(given.orderLx === '4' ? getReplyTime : getCreateTime, () => false)(a, b, given),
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
