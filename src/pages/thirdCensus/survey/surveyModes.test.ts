import { expect, test } from 'vitest'
import { getReviewActions, locksOf, modeOf } from './surveyModes'

const allLocked = { preset: true, identity: true, survey: true }

test.each([
  ['a new point', undefined, undefined, {}, { preset: false, identity: false, survey: false }],
  ['a planned point', '1', undefined, { addFlag: 0 }, { ...allLocked, survey: false }],
  [
    'a point that was added in the field',
    '1',
    undefined,
    { addFlag: 1 },
    { ...allLocked, identity: false, survey: false },
  ],
  [
    'a rejected point',
    '1',
    undefined,
    { addFlag: 0, reviewStatus: 2 },
    { ...allLocked, survey: false },
  ],
  ['an approved point', '1', undefined, { addFlag: 1, reviewStatus: 1 }, allLocked],
  ['a point under review', '1', 'audit', { addFlag: 1, reviewStatus: 0 }, allLocked],
  ['a point whose approval is revoked', '1', 'reject', { addFlag: 1, reviewStatus: 1 }, allLocked],
])('returns which fields are locked for %s', (_, id, step, point, locks) => {
  expect(locksOf(modeOf(id, step, point), point)).toEqual(locks)
})

test.each([
  ['role 1 may reject or approve a pending survey', 'audit', '1', 0, ['reject', 'approve']],
  ['role 0 may only approve a pending survey', 'audit', '0', 0, ['approve']],
  ['an audit offers no actions for an approved survey', 'audit', '1', 1, []],
  ['an audit offers no actions without a role', 'audit', undefined, 0, []],
  ['an approval can be revoked, even without a role', 'reject', undefined, 1, ['reject']],
  ['a survey opened for editing offers no review actions', 'edit', '1', 0, []],
] as const)('%s', (_, mode, role, reviewStatus, actions) => {
  expect(getReviewActions(mode, role, { reviewStatus })).toEqual(actions)
})
