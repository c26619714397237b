import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { askForLogin } from '@/api/client/askForLogin'
import { useUserStore } from '@/store/useUserStore'
import StateNotice from './StateNotice.vue'

vi.mock('@/api/client/askForLogin')

test('"登录" opens the login page, or retries if the user is logged in', async () => {
  setActivePinia(createPinia())
  const notice = mount(StateNotice, { props: { kind: 'login' } })
  await notice.get('button').trigger('click')
  expect(askForLogin).toHaveBeenCalledOnce()
  expect(notice.emitted('tapButton')).toBeUndefined()

  useUserStore().SET_HAS_LOGIN(true)
  await notice.get('button').trigger('click')
  expect(askForLogin).toHaveBeenCalledOnce()
  expect(notice.emitted('tapButton')).toHaveLength(1)
})
