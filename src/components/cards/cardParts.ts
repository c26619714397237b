import type { Component } from 'vue'

/** A step of a flow, or a review, in a `StepTimeline`. */
export interface Step {
  title: string
  time?: string | null
  /** Person or office that did it. */
  doneBy?: string | null
  /** An opinion, or the reason for a rejection. */
  text?: string | null
  state: 'done' | 'now' | 'refused' | 'ahead'
}

/** One tile of `FigureTiles`. */
export interface Figure {
  label: string
  value: string | number | null | undefined
  unit?: string
  /** Makes the tile a button and runs on tap. */
  open?: () => unknown
}

/** Secondary action of an `ActionBar`. */
export interface SideAction {
  text: string
  icon: Component
  /** Shown in green: collected, liked. */
  on?: boolean
  act: () => unknown
}
