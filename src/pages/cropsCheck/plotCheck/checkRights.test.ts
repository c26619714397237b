import { expect, test } from 'vitest'
import { getCheckRights } from './checkRights'

const ownPlot = { dkbm: '1', type: '早稻', update_user: 'me' }
const uncheckedPlot = { dkbm: '2', type: '早稻' }
const othersPlot = { dkbm: '3', type: '早稻', update_user: 'you' }
const addedPlot = { ...uncheckedPlot, add_flag: 1 }
const task = { role: '0', limitDist: '500' }
const locking = { limitUpdate: 1 }

test.each([
  [
    'a checker can edit unchecked plots and plots that the same user has checked',
    { plots: [ownPlot, uncheckedPlot], limits: locking },
    { canEdit: true, canDelete: false },
  ],
  [
    "if the task locks checked plots, a checker can't edit a selection with one that another user has checked",
    { plots: [ownPlot, othersPlot], limits: locking },
    { canEdit: false },
  ],
  [
    'the user id may be a number or a string',
    { plots: [{ ...ownPlot, update_user: 7 }], limits: locking, userId: '7' },
    { canEdit: true },
  ],
  [
    "a checker can edit a plot checked by another user if the task doesn't lock checked plots",
    { plots: [othersPlot], limits: { limitUpdate: 0 } },
    { canEdit: true },
  ],
  [
    'a supervisor can edit a plot checked by another user, but not as a checker',
    { plots: [othersPlot], limits: locking, task: { ...task, role: 1 } },
    { canEdit: true, canEditAsChecker: false },
  ],
  [
    'a read-only page allows neither editing nor deleting',
    { plots: [addedPlot], isCheck: 'true' },
    { canEdit: false, canDelete: false },
  ],
  [
    'a task with the distance -1 is read-only',
    { plots: [addedPlot], task: { ...task, limitDist: '-1' } },
    { canEdit: false, canDelete: false },
  ],
  [
    'the plots of a submitted village can be neither edited nor deleted',
    { plots: [addedPlot], isVillageLocked: true },
    { canEdit: false, canDelete: false },
  ],
  [
    'a single plot that was added in the field can be deleted',
    { plots: [addedPlot] },
    { canEdit: true, canDelete: true },
  ],
  [
    "several added plots can't be deleted at once",
    { plots: [addedPlot, addedPlot] },
    { canDelete: false },
  ],
])('%s', (_, options, expectedRights) => {
  expect(getCheckRights({ task, userId: 'me', ...options })).toMatchObject(expectedRights)
})
