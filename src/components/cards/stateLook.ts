import type { Component } from 'vue'

/** What a state means to the user; the tone gives it its colour and, where none is named, its icon. */
export type Tone = 'waiting' | 'good' | 'bad' | 'active' | 'over'

export interface StateLook {
  text: string
  tone: Tone
  icon?: Component
}

/** A page's own words for its codes: `const states = { 0: { text: '待审核', tone: 'waiting' } }`. */
export type StateTable = Record<string, StateLook>

/** The server sends codes as numbers and as texts. An unknown one shows nothing. */
export const stateOf = (table: StateTable, code: string | number | null | undefined) =>
  code === null || code === undefined ? undefined : (table[code] as StateLook | undefined)
