import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { request } from '@/api/client/request'
import { logIn } from '@/api/client/session'
import { dialogs } from '@/app/messages'
import ProjectActions from './ProjectActions.vue'

vi.mock(import('@/api/client/request'), async (original) => ({
  ...(await original()),
  request: vi.fn(async () => ({ code: 200, msg: '', data: null }) as never),
}))

test('follows and registers for the displayed project, even if the link contains the number of another one', async () => {
  setActivePinia(createPinia())
  logIn({ token: 't1', userId: '1' })
  const actions = mount(ProjectActions, {
    props: {
      detail: { project: { id: '1', xmid: 'shown', lcfid: '5' } } as never,
      projectKey: { id: '1', xmid: 'other', jpid: '', isBidding: false },
    },
  })
  for (const button of ['关注项目', '立即报名']) {
    await actions
      .findAll('button')
      .find((one) => one.text().includes(button))!
      .trigger('click')
    await flushPromises()
    await dialogs.at(-1)?.answer(true)
  }
  const requestBodies = vi.mocked(request).mock.calls.map(([, record]) => record)
  expect(requestBodies).toEqual([
    { userId: '1', uuid: 'shown', collectTypes: 2 },
    { lcfId: '5', xmId: 'shown' },
  ])
})
