import type { OwnBiddingRow } from '@/api/portal'
import type { QueryInput } from '@/app/link'
import type { Route } from '@/app/routes'

type Row = Partial<OwnBiddingRow>

/** Something is stored for one of the fees. */
const hasVouchers = ({ bmfpz, jzfpz, bzjpz }: Row) => !!(bmfpz || jzfpz || bzjpz)

/** The winner has yet to sign the deal confirmation. */
const mustSign = ({ isCjqrs, cjUserid }: Row, userId: string) =>
  !Number(isCjqrs) && !!cjUserid && cjUserid === userId

const admitted = '恭喜您，您的报名审核已通过，请留意竞价时间。'
const notPassed = '报名资格审核未通过!'

/** While one can register: how the own registration stands. */
function whileOpen(row: Row) {
  const state = Number(row.bmrJpzt)
  if (state === 4 && hasVouchers(row)) return '您已上传缴费凭证，审核中，请您耐心等待审核结果。'
  const prompts: Partial<Record<number, string>> = {
    1: '您已提交报名审核，审核中，请您耐心等待审核结果。',
    2: '报名资格审核已通过，请尽快缴费并上传缴费凭证！',
    3: notPassed,
    4: '报名资格审核已通过，请尽快缴费并上传缴费凭证！',
    5: admitted,
  }
  return prompts[state] ?? ''
}

/** Before it begins: whether the user takes part. */
function beforeStart(row: Row) {
  const state = Number(row.bmrJpzt)
  if (state === 5) return row.jpqssjj ? `本次竞价将在 ${row.jpqssjj} 开始，请您留意时间` : admitted
  if (state === 4 && hasVouchers(row)) return '费用审核失败。'
  if (state === 1 || state === 3) return notPassed
  return state === 2 || state === 4 ? '未提交费用凭证，报名结束。' : ''
}

/** Tells a registrant in one sentence where he stands (`getjjtsmsg`). */
export function promptOf(row: Row, userId: string) {
  switch (String(row.jpzt)) {
    case '2':
      return whileOpen(row)
    case '45':
      return '项目因报名人数不够，项目终止。'
    case '31':
      return beforeStart(row)
    case '3':
      return '竞价已开始，立即出价！'
    case '4':
      return '项目未定标，请您耐心等待。'
    case '43':
      return mustSign(row, userId)
        ? '项目定标审核中，请您去签订成交确认书！'
        : '项目定标审核中，请您耐心等待。'
    case '44':
      return row.cjUserid === userId ? '恭喜您中标！' : '很遗憾，您本次未中标。'
    case '47':
      return '项目流标。'
    default:
      return ''
  }
}

const times: Partial<Record<string, 'bmjssj' | 'jpqssjj' | 'jpjssj'>> = {
  2: 'bmjssj',
  45: 'bmjssj',
  31: 'jpqssjj',
  3: 'jpjssj',
  4: 'jpjssj',
}

/** The time that counts in a state (`getjjtssj`). */
export function timeOf(row: Row) {
  const time = times[row.jpzt ?? '']
  return time && row[time]
}

const folder = '/pages/biddingSystem/biddingList'

/** Where the sentence leads, or why it leads nowhere (`toStatePage`). */
export function stepOf(
  row: Row,
  userId: string,
): { route: Route; query: QueryInput } | { refusal: string } | undefined {
  const { id, jpid, xmid, bmid: bmrid, xzqh } = row
  const key = { id, jpid, xmid }
  switch (Number(row.jpzt)) {
    case 3:
      if (Number(row.bmrJpzt) !== 5) return { refusal: '您没有竞价资格！' }
      return { route: `${folder}/bidHall`, query: key }
    case 2:
      if (Number(row.bmrJpzt) !== 4 || hasVouchers(row)) return undefined
      return { route: `${folder}/pay`, query: { bmrid, jpid, xzqh } }
    case 43:
      return mustSign(row, userId) ? { route: `${folder}/transactSign`, query: key } : undefined
    case 44:
      return { route: `${folder}/bidResult`, query: key }
    default:
      return undefined
  }
}

const captions: Partial<Record<string, string>> = {
  21: '起拍价:',
  2: '起拍价:',
  31: '起拍价:',
  41: '起拍价:',
  42: '起拍价:',
  3: '当前价:',
  4: '最高价:',
  43: '最高价:',
  44: '成交价:',
}

export function priceOf({ jpzt, dqjpjg, qsjpjg, tdjydwText }: Row) {
  const state = Number(jpzt)
  const value = state === 44 ? dqjpjg : (state === 3 && dqjpjg) || qsjpjg
  return { caption: captions[jpzt ?? ''] ?? '价格：', value, unit: tdjydwText || '元' }
}
