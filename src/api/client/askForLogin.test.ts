import { expect, test, vi } from 'vitest'
import { confirm } from '@/app/messages'
import { askForLogin } from './askForLogin'

vi.mock('@/app/pageStack', () => ({ navigateTo: async () => {}, openRoutes: () => [''] }))

test('opening the login page closes a dialog that stays open for a retry', async () => {
  const answer = confirm({ content: '是否确定删除?', onConfirm: () => false })
  askForLogin()
  expect(await answer).toBe(false)
})
