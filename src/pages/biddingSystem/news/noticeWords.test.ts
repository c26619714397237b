import { expect, test } from 'vitest'
import type { Notice } from '@/api/trading/noticeCalls'
import { getLinkedProject, getNoticeTarget } from './noticeWords'

const notice = { id: '9', lx: 1, jpid: '7', xmid: 'T1', xmmc: '山塘', lzjyfs: '1' } as Notice

test('a tap on a notice opens the notice or its project, or shows an error if the id is missing', () => {
  expect(getNoticeTarget({ ...notice, lx: '4' })).toEqual({ noticeId: '9' })
  expect(getNoticeTarget({ ...notice, lx: 4, id: '' })).toEqual({ problem: '此公告不可查看！' })
  expect(getNoticeTarget({ ...notice, lx: 2 })).toEqual({ problem: '此项目不可查看！' })
  expect(getNoticeTarget({ ...notice, lx: 2, tdjyqId: '5' })).toMatchObject({
    project: { id: '5' },
  })
})

test("links a notice to its project only if the project has a bidding; without a project id, uses the notice's", () => {
  expect(getLinkedProject(notice)).toMatchObject({
    name: '山塘',
    key: { id: '9' },
    isBidding: true,
  })
  expect(getLinkedProject({ ...notice, tdjyqId: '5', lx: 2 })).toMatchObject({
    key: { id: '5' },
    isBidding: false,
  })
  expect(getLinkedProject({ ...notice, xmid: '' })?.key).toBeUndefined()
  expect(getLinkedProject({ ...notice, lzjyfs: '2' })).toBeUndefined()
})
