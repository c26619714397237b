import { expect, test } from 'vitest'
import { type HallEvent, type HallState, nextState } from './hallState'

test.each<[string, HallEvent[], HallState]>([
  ['he may bid once he is in the room', ['joins', 'entered'], 'open'],
  ['one bid at a time', ['joins', 'entered', 'sent'], 'sent'],
  ['after the answer he may bid again', ['joins', 'entered', 'sent', 'answered'], 'open'],
  ['a late answer opens no lost line', ['joins', 'entered', 'sent', 'lost', 'answered'], 'lost'],
  ['nothing is sent over a lost line', ['joins', 'lost', 'sent'], 'lost'],
  ['a hall that did not load is lost', ['joins', 'entered', 'reloads', 'lost'], 'lost'],
  ['a loss is mended by joining anew', ['joins', 'lost', 'reloads', 'joins', 'entered'], 'open'],
  ['while it loads anew, nobody is let in', ['joins', 'reloads', 'entered'], 'loading'],
  ['the end stays while it loads anew', ['joins', 'ended', 'reloads', 'lost'], 'over'],
  ['a bidding may go on after its end', ['ended', 'reloads', 'joins', 'entered'], 'open'],
])('%s', (_, events, state) => expect(events.reduce(nextState, 'loading')).toBe(state))
