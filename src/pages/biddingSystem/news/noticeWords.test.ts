import { expect, test } from 'vitest'
import type { Notice } from '@/api/trading/noticeCalls'
import { linkedProject, noticeTarget } from './noticeWords'

const notice = { id: '9', lx: 1, jpid: '7', xmid: 'T1', xmmc: '山塘', lzjyfs: '1' } as Notice

test('a notice opens itself or its project, or shows an error if the id is missing', () => {
  expect(noticeTarget({ ...notice, lx: '4' })).toEqual({ notice: '9' })
  expect(noticeTarget({ ...notice, lx: 4, id: '' })).toEqual({ problem: '此公告不可查看！' })
  expect(noticeTarget({ ...notice, lx: 2 })).toEqual({ problem: '此项目不可查看！' })
  expect(noticeTarget({ ...notice, lx: 2, tdjyqId: '5' })).toMatchObject({ project: { id: '5' } })
})

test("links only projects traded by bidding, with the project's id if the notice has it", () => {
  expect(linkedProject(notice)).toMatchObject({ name: '山塘', key: { id: '9' }, bidding: true })
  expect(linkedProject({ ...notice, tdjyqId: '5', lx: 2 })).toMatchObject({
    key: { id: '5' },
    bidding: false,
  })
  expect(linkedProject({ ...notice, xmid: '' })?.key).toBeUndefined()
  expect(linkedProject({ ...notice, lzjyfs: '2' })).toBeUndefined()
})
