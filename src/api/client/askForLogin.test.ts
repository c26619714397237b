import { expect, test, vi } from 'vitest'
import { confirm } from '@/app/messages'
import { askForLogin } from './askForLogin'

vi.mock('@/app/pageStack', () => ({ navigateTo: async () => {}, openRoutes: () => [''] }))

test('a question that waits for another try never lies over the login', async () => {
  const answer = confirm({ content: '是否确定删除?', run: () => false })
  askForLogin()
  expect(await answer).toBe(false)
})
