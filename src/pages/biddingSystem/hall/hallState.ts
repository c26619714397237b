/** The user's state in a live bidding. */
export type HallState =
  /** The hall's data is loading or reloading. */
  | 'loading'
  /** Connecting to the room. */
  | 'joining'
  /** The user can bid. */
  | 'open'
  /** A bid was sent. The next one must wait for its result. */
  | 'sent'
  /** Disconnected: the app receives no new bids until the hall has been reloaded. */
  | 'lost'
  | 'over'

export type HallEvent = 'reloads' | 'joins' | 'entered' | 'sent' | 'answered' | 'lost' | 'ended'

export function getNextState(state: HallState, event: HallEvent): HallState {
  switch (event) {
    case 'joins':
      // Possible even from "over", because a suspended bidding may resume.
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
