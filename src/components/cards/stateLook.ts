import type { Component } from 'vue'

/** What a state means to the user; the tone gives it its colour and, where none is named, its icon. */
export type Tone = 'waiting' | 'good' | 'bad' | 'active' | 'over'

export interface StateLook {
  text: string
  tone: Tone
  icon?: Component
}

/** One meaning has one tone everywhere, whatever a page calls it. */
const words = {
  /** Somebody still has to act. */
  waiting: [
    '待审核',
    '审核中',
    '认证审核中',
    '待受理',
    '待核查',
    '待调查',
    '未核查',
    '未审核',
    '未回复',
    '未读',
    '未开始',
  ],
  good: [
    '审核通过',
    '认证通过',
    '已审核',
    '已受理',
    '已核查',
    '已调查',
    '已回复',
    '已读',
    '已发放',
    '已成交',
    '已完成',
  ],
  bad: ['审核不通过', '审核驳回', '已驳回', '已退回'],
  active: ['进行中', '作业中', '挂牌中'],
  over: ['已结束', '已取消', '未成交', '未认证'],
} as const

type StateWord = (typeof words)[Tone][number]

const tones = Object.fromEntries(
  Object.entries(words).flatMap(([tone, all]) => all.map((word) => [word, tone])),
) as Record<StateWord, Tone>

/** A state in its tone. What stands not in the table above is added there, or is no state. */
export const stateLook = (text: StateWord): StateLook => ({ text, tone: tones[text] })

/** For the server's own words: an unknown one is grey. */
export const stateSaid = (text: string): StateLook => ({
  text,
  tone: (tones as Partial<Record<string, Tone>>)[text] ?? 'over',
})

/** A page's own words for its codes: `const states = { 0: stateLook('待审核') }`. */
export type StateTable = Record<string, StateLook>

/** The server sends codes as numbers and as texts. An unknown one shows nothing. */
export const stateOf = (table: StateTable, code: string | number | null | undefined) =>
  code === null || code === undefined ? undefined : (table[code] as StateLook | undefined)
