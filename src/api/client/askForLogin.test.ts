import { expect, test, vi } from 'vitest'
import { confirm } from '@/app/messages'
import { askForLogin } from './askForLogin'

vi.mock('@/app/pageStack', () => ({ navigateTo: async () => {}, getOpenRoutes: () => [''] }))

test('askForLogin closes an open dialog, which would cover the login page', async () => {
  const answer = confirm({ content: '是否确定删除?', onConfirm: () => false })
  askForLogin()
  expect(await answer).toBe(false)
})
