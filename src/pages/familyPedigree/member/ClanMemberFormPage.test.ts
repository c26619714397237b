import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { Switch } from 'vant'
import { expect, test, vi } from 'vitest'
import { putClanMember } from '@/api/village/pedigreeCalls'
import FormPage from '@/components/form/FormPage.vue'
import ClanMemberFormPage from './ClanMemberFormPage.vue'

vi.mock('@/api/village/pedigreeCalls')

test.each([
  ['keeps the data about a death if the switch is tapped twice', 2, '1991-11-01', ['/grave.jpg']],
  ['removes the data about a death if the member is set to alive', 1, '', []],
])('%s', async (_, tapCount, deathDay, deathPicture) => {
  setActivePinia(createPinia())
  const member = { id: '1', isAlive: 0, deathDay: '1991-11-01', deathPicture: '["/grave.jpg;"]' }
  const page = mount(ClanMemberFormPage, { props: { formData: JSON.stringify(member) } })
  for (let tap = 0; tap < tapCount; tap++) await page.getComponent(Switch).trigger('click')
  await page.getComponent(FormPage).props('save')()
  expect(vi.mocked(putClanMember).mock.lastCall?.[0]).toMatchObject({ deathDay, deathPicture })
})
