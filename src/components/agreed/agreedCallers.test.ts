import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { redirectTo } from '@/app/pageStack'
import { store } from '@/store/allStores'
import { getElementHeight } from './agreedFunctions'
import CityPop from './CityPop.vue'
import { ExistingCities } from './existingCities'
import NavBar from './NavBar.vue'
import XMCascader from './XMCascader.vue'

// Uses functions and components in the way of code outside the app.
vi.mock('@/app/pageStack')
beforeEach(() => setActivePinia(createPinia()))

test('`$store` accepts the names of members with and without their module', async () => {
  store.commit('setLocation', { lon: 112, lat: 28 })
  await store.dispatch('village/setXzqh', '4301')
  expect(store.getters['user/getLocation']).toEqual({ lon: 112, lat: 28 })
  expect([store.getters.hasLogin, store.state.village.xzqh]).toEqual([false, '4301'])
})

test('`getElementHeight` searches in a component', async () => {
  const component = mount({ template: '<div><p id="head" /></div>' })
  const element = component.get('#head').element
  vi.spyOn(element, 'getBoundingClientRect').mockReturnValue({ height: 44 } as DOMRect)
  expect(await getElementHeight('#head', component.vm as never)).toBe(44)
})

test('the back arrow of `navBar` opens a `pageUrl` with a query', async () => {
  const bar = mount(NavBar, { props: { autoBack: false, pageUrl: '/pages/a?id=7&name=%E7%A8%BB' } })
  await bar.get('button').trigger('click')
  expect(redirectTo).toHaveBeenCalledWith('/pages/a', { id: '7', name: '稻' })
})

test('`existingCities` calls its entry for all regions "全部"', async () => {
  const panel = mount(ExistingCities, { props: { cityShow: true, cityList: [] } })
  const buttons = panel.findAll('button')
  await buttons.find((button) => button.text() === '全部')!.trigger('click')
  const choices = panel.getComponent(CityPop).emitted('clickCity')
  expect(choices).toMatchObject([[{ name: '全部', code: '' }]])
})

test('`XMCascader` keeps a preset path of texts if the user confirms without a choice', async () => {
  const itemList = [{ text: '甲省', value: '1' }]
  const field = mount(XMCascader, {
    props: { defaultItemList: ['乙省', '丙市'], itemList },
    attachTo: document.body,
  })
  await field.get('.value').trigger('click')
  await flushPromises()
  const buttons = [...document.querySelectorAll('button')]
  buttons.find((button) => button.textContent.trim() === '确定')!.click()
  await flushPromises()
  expect(field.emitted('comfirm')).toEqual([[[]]])
  expect(field.get('.value').text()).toBe('乙省/丙市')
})
