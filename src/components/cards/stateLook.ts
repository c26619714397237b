import type { Component } from 'vue'

/** Meaning of a state for the user. It sets the colour and, by default, the icon. */
export type Tone = 'waiting' | 'good' | 'bad' | 'active' | 'over'

export interface StateLook {
  text: string
  tone: Tone
  icon?: Component
}

/** State labels by tone: the same meaning has the same tone on every page. */
const labelsByTone = {
  /** Something is still to come, usually an action of the user or an official. */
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

type StateLabel = (typeof labelsByTone)[Tone][number]

const toneByLabel = Object.fromEntries(
  Object.entries(labelsByTone).flatMap(([tone, labels]) => labels.map((label) => [label, tone])),
) as Record<StateLabel, Tone>

/** Returns a state label with its tone. If the label of a state is missing, add it to `labelsByTone`. */
export const getStateLook = (text: StateLabel): StateLook => ({ text, tone: toneByLabel[text] })

/** Like `getStateLook`, but for a label that the server sends. An unknown label is grey. */
export const getServerStateLook = (text: string): StateLook => ({
  text,
  tone: (toneByLabel as Partial<Record<string, Tone>>)[text] ?? 'over',
})

/** State labels by the code that the server sends: `const states = { 0: getStateLook('待审核') }`. */
export type StateTable = Record<string, StateLook>

/** Returns the state for a code, which the server sends as a number or a string; undefined if unknown. */
export const stateOf = (table: StateTable, code: string | number | null | undefined) =>
  code === null || code === undefined ? undefined : (table[code] as StateLook | undefined)
