import { expect, test } from 'vitest'
import { locksOf, modeOf, reviewActions } from './surveyModes'

const locked = { preset: true, identity: true, survey: true }

test.each([
  ['a new point', undefined, undefined, {}, { preset: false, identity: false, survey: false }],
  ['one of the plan', '1', undefined, { addFlag: 0 }, { ...locked, survey: false }],
  [
    'one from the field',
    '1',
    undefined,
    { addFlag: 1 },
    { ...locked, identity: false, survey: false },
  ],
  ['a rejected one', '1', undefined, { addFlag: 0, reviewStatus: 2 }, { ...locked, survey: false }],
  ['an approved one', '1', undefined, { addFlag: 1, reviewStatus: 1 }, locked],
  ['one under review', '1', 'audit', { addFlag: 1, reviewStatus: 0 }, locked],
  ['an approval to take back', '1', 'reject', { addFlag: 1, reviewStatus: 1 }, locked],
])('locks the fields of %s', (_, id, step, point, locks) => {
  expect(locksOf(modeOf(id, step, point), point)).toEqual(locks)
})

test.each([
  ['audit', '1', 0, ['reject', 'approve']],
  ['audit', '0', 0, ['approve']],
  ['audit', '1', 1, []],
  ['audit', undefined, 0, []],
  ['reject', undefined, 1, ['reject']],
  ['edit', '1', 0, []],
] as const)(
  'in mode %s, role %s at review status %s can do %j',
  (mode, role, reviewStatus, actions) => {
    expect(reviewActions(mode, role, { reviewStatus })).toEqual(actions)
  },
)
