import { expect, test, vi } from 'vitest'
import { confirm } from '@/app/messages'
import { askForLogin, isInterruptedByLogin } from './askForLogin'

const getOpenRoutes = vi.hoisted(() => vi.fn(() => ['']))
vi.mock('@/app/pageStack', () => ({ navigateTo: async () => {}, getOpenRoutes }))

test('askForLogin closes an open dialog, which would cover the login page', async () => {
  const answer = confirm({ content: '是否确定删除?', onConfirm: () => false })
  askForLogin()
  expect(await answer).toBe(false)
})

test('after a reload of the app, the login page still returns to the page below', () => {
  getOpenRoutes.mockReturnValueOnce(['form', 'pages/login/login'])
  expect(isInterruptedByLogin()).toBe(true)
})
