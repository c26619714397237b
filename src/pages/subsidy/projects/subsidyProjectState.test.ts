/*
 * Checks that a project's state comes before an earlier application in the reason, and that state
 * codes may be numbers or strings.
 */
import { expect, it } from 'vitest'
import { getClosedReason } from './subsidyProjectState'

it.each([
  [{ sjzt: 0 }, undefined],
  [{ sjzt: '0', applyFlag: 0 }, undefined],
  [{ sjzt: '0', applyFlag: 1 }, '您已申请该补贴项目，请前往我的补贴中查看！'],
  [{ sjzt: 1, applyFlag: 1 }, '此项目已结束,不能申报！'],
  [{ sjzt: '2' }, '此项目未开始,不能申报！'],
  [{ sjzt: null }, '此项目-,不能申报！'],
])(
  'returns the reason, if any, why the user can’t declare for the project %j',
  (project, reason) => {
    expect(getClosedReason(project)).toBe(reason)
  },
)
