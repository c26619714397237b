import { expect, test } from 'vitest'
import { getNextState, type HallEvent, type HallState } from './hallState'

test.each<[string, HallEvent[], HallState]>([
  ['the user can bid after entering the room', ['joins', 'entered'], 'open'],
  ['after sending a bid, the user must wait for its result', ['joins', 'entered', 'sent'], 'sent'],
  ['after the result, the user can bid again', ['joins', 'entered', 'sent', 'answered'], 'open'],
  [
    'a result that arrives after a disconnection changes nothing',
    ['joins', 'entered', 'sent', 'lost', 'answered'],
    'lost',
  ],
  ['sending a bid while disconnected changes nothing', ['joins', 'lost', 'sent'], 'lost'],
  ['a failed reload counts as a disconnection', ['joins', 'entered', 'reloads', 'lost'], 'lost'],
  [
    'after a disconnection, the user can bid again by reloading and joining',
    ['joins', 'lost', 'reloads', 'joins', 'entered'],
    'open',
  ],
  [
    'entering the room has no effect while the hall reloads',
    ['joins', 'reloads', 'entered'],
    'loading',
  ],
  [
    'an ended bidding stays ended during a reload, even if the reload fails',
    ['joins', 'ended', 'reloads', 'lost'],
    'over',
  ],
  [
    'the user can join an ended bidding that has resumed',
    ['ended', 'reloads', 'joins', 'entered'],
    'open',
  ],
])('%s', (_, events, state) => expect(events.reduce(getNextState, 'loading')).toBe(state))
