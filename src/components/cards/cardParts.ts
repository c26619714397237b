import type { Component } from 'vue'

/** One step in a `StepTimeline`, for example a review. */
export interface Step {
  title: string
  time?: string | null
  /** Person or office that completed the step. */
  doneBy?: string | null
  /** Comment, or the reason for a rejection. */
  text?: string | null
  state: 'done' | 'now' | 'refused' | 'ahead'
}

/** One tile of `FigureTiles`. */
export interface Figure {
  label: string
  value: string | number | null | undefined
  unit?: string
  /** Makes the tile a button. Called when the user taps it. */
  open?: () => unknown
}

/** Secondary action of an `ActionBar`. */
export interface SideAction {
  text: string
  icon: Component
  /** Shows the action in green, for example while the record is one of the user's favourites. */
  on?: boolean
  act: () => unknown
}
