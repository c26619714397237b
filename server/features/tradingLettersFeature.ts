/*
 * Configures the letter routes: sending a letter, a public list, the author's own list and the
 * detail page. A new letter starts with `zt` "0" and empty reply fields. The review hook fills
 * these in through `answerLetter`, and `isPublic` then decides whether others can read the letter.
 */
import { addResourceRoutes } from '../core/addResourceRoutes'
import { formatTime } from '../core/now'
import type { Platform } from '../core/platform'
import { RequestError } from '../core/reply'
import { isWithinRegion } from '../data/regionsSamples'
import { type SampleLetter, tradingLetters } from '../data/tradingLetters'
import { createPeriodFilter, createTimeComparator } from './publicationSearch'

const isPublic = ({ sfgk, zt }: SampleLetter) => sfgk === '1' && zt === '1'
const getReplyTime = ({ replyTime }: SampleLetter) => replyTime
const getCreateTime = ({ createTime }: SampleLetter) => createTime

/**
 * Changes the stored row itself, so lists show the reply at once. It leaves `sfgk` alone: an
 * answered letter becomes public only if that is "1".
 */
const answerLetter = (row: SampleLetter) =>
  Object.assign(row, {
    zt: '1',
    replyUser: '交易中心客服',
    replyTime: formatTime(),
    hfrn: '您好，来信已收到并转交承办单位，办理结果会电话告知您。',
  })

/** Serves letters to the trading platform: answered public ones to everyone, the others only to their author. */
export function addTradingLetterRoutes(platform: Platform) {
  const path = '/portal/api/tJyptTsjy'
  addResourceRoutes<SampleLetter>(platform, {
    rows: tradingLetters,
    owner: { user: 'userId' },
    canRead: (_, letter) => isPublic(letter),
    createdAtField: 'createTime',
    convertInput(input) {
      if (!input.userId || !input.xm || !input.sjh || !input.bt || !input.nr)
        throw new RequestError('信件内容不完整')
      // The reply fields and `zt` come after the spread, so a sender can't submit a letter that
      // already counts as answered.
      return { ...input, zt: '0', replyUser: '', replyTime: '', hfrn: '', fj2: '' }
    },
    review: { pending: {}, approved: {}, rejected: {}, onReviewed: answerLetter },
    list: [
      {
        path: `${path}/list`,
        isListed: isPublic,
        exactFilters: ['lx'],
        customFilters: {
          xzqh: ({ xzqh }, region) => isWithinRegion(xzqh, region),
          ...createPeriodFilter(getReplyTime),
        },
        sort: createTimeComparator(getReplyTime, ({ orderLx }) => orderLx === '3'),
        convertOutput: ({ id, bt, lx, createTime, replyTime }) => ({
          id,
          bt,
          lx,
          createTime,
          replyTime,
        }),
      },
      {
        path: `${path}/mh/list`,
        visibleTo: 'owner',
        exactFilters: ['lx', 'zt'],
        customFilters: { search: ({ bt }, text) => bt.includes(text) },
        // The time field depends on the request, so the comparator is created inside the call:
        // `orderLx` "4" compares reply times, anything else creation times.
        sort: (a, b, params) =>
          createTimeComparator(params.orderLx === '4' ? getReplyTime : getCreateTime, () => false)(
            a,
            b,
            params,
          ),
      },
    ],
    detail: {
      path: `${path}/mh/:id`,
      // Takes `sjh` out of the letter first, so it is missing unless added back. Spreading `false`
      // adds nothing.
      convertOutput({ fj: fj1, sjh, ...letter }, person) {
        // Only the letter's author sees the phone number.
        return { ...letter, fj1, ...(person?.userId === letter.userId && { sjh }) }
      },
    },
    add: path,
  })
}
