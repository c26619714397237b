import type { Component } from 'vue'

/** A step of a flow, or a review, in a `StepTimeline`. */
export interface Step {
  title: string
  time?: string | null
  /** Who did it. */
  who?: string | null
  /** An opinion, or the reason of a refusal. */
  text?: string | null
  state: 'done' | 'now' | 'refused' | 'ahead'
}

/** One of the `FigureTiles`. */
export interface Figure {
  label: string
  value: string | number | null | undefined
  unit?: string
  /** The tile can be tapped. */
  open?: () => unknown
}

/** What an `ActionBar` offers beside its main action. */
export interface SideAction {
  text: string
  icon: Component
  /** Shown in green: collected, liked. */
  on?: boolean
  act: () => unknown
}
