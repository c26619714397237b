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

function openActions() {
  setActivePinia(createPinia())
  logIn({ token: 't1', userId: '1' })
  const actions = mount(ProjectActions, {
    props: {
      detail: { project: { id: '1', xmid: 'shown', lcfid: '5' } } as never,
      projectKey: { id: '1', xmid: 'other', jpid: '', isBidding: false },
    },
  })
  async function tap(text: string) {
    const buttons = actions.findAll('button')
    await buttons.find((button) => button.text().includes(text))!.trigger('click')
    await flushPromises()
  }
  return { actions, tap }
}

test('follows and registers for the displayed project, even if the link contains the number of another one', async () => {
  const { tap } = openActions()
  for (const text of ['关注项目', '立即报名']) {
    await tap(text)
    await dialogs.at(-1)?.answer(true)
  }
  const requestBodies = vi.mocked(request).mock.calls.map(([, record]) => record)
  expect(requestBodies).toEqual([
    { userId: '1', uuid: 'shown', collectTypes: 2 },
    { lcfId: '5', xmId: 'shown' },
  ])
})

test('keeps what the user has changed if an older reply arrives later', async () => {
  const { actions, tap } = openActions()
  await tap('关注项目')
  await actions.setProps({ detail: { project: { id: '1', issc: 0 } } as never })
  expect(actions.text()).toContain('已关注')
})

test('reloads the project if the response to following it is lost, because the server may have stored it', async () => {
  const { actions, tap } = openActions()
  vi.mocked(request).mockRejectedValueOnce(new Error('offline'))
  await tap('关注项目')
  expect(actions.emitted('reload')).toHaveLength(1)
})
