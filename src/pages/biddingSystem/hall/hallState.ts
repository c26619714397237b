/** Where the user stands in a live bidding. */
export type HallState =
  /** What the hall is about is on its way, at first or anew. */
  | 'loading'
  /** He is let into the room. */
  | 'joining'
  /** He may bid. */
  | 'open'
  /** His bid is on its way: a second one waits until it is known what became of the first. */
  | 'sent'
  /** He hears of no bids any more, and has to load the hall anew. */
  | 'lost'
  | 'over'

export type HallEvent = 'reloads' | 'joins' | 'entered' | 'sent' | 'answered' | 'lost' | 'ended'

export function next(state: HallState, event: HallEvent): HallState {
  switch (event) {
    case 'joins':
      // Also out of "over": a bidding that was stopped may go on.
      return 'joining'
    case 'ended':
      return 'over'
    case 'reloads':
      return state === 'over' ? 'over' : 'loading'
    case 'lost':
      return state === 'over' ? 'over' : 'lost'
    case 'entered':
      return state === 'joining' ? 'open' : state
    case 'sent':
      return state === 'open' ? 'sent' : state
    case 'answered':
      return state === 'sent' ? 'open' : state
  }
}
