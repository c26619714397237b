import { expect, test } from 'vitest'
import { checkRights } from './checkRights'

const own = { dkbm: '1', type: '早稻', update_user: 'me' }
const free = { dkbm: '2', type: '早稻' }
const others = { dkbm: '3', type: '早稻', update_user: 'you' }
const added = { ...free, add_flag: 1 }

test.each([
  ['a checker', { plots: [own, free], limitUpdate: '1' }, { edits: true, deletes: false }],
  ['a plot of others', { plots: [own, others], limitUpdate: '1' }, { edits: false }],
  [
    'a number',
    { plots: [{ ...own, update_user: 7 }], limitUpdate: '1', userId: '7' },
    { edits: true },
  ],
  ['no lock', { plots: [others], limitUpdate: '0' }, { edits: true }],
  ['a supervisor', { plots: [others], limitUpdate: '1', role: '1' }, { edits: true }],
  ['only looking', { plots: [added], isCheck: 'true' }, { edits: false, deletes: false }],
  ['an added plot', { plots: [added] }, { edits: true, deletes: true }],
  ['added plots', { plots: [added, added] }, { deletes: false }],
])('%s', (_, asked, rights) => {
  expect(checkRights({ userId: 'me', ...asked })).toMatchObject(rights)
})
