import { mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import { currentToast } from '@/app/messages'
import CityPanel from './CityPanel.vue'

const groups = [
  { initial: 'B', list: [{ name: '柏浦市', code: '1' }] },
  { initial: 'L', list: ['岚浦市', '鹭泽市'].map((name) => ({ name, code: name })) },
]

async function search(text: string) {
  const panel = mount(CityPanel, { props: { groups } })
  const input = panel.get('input')
  await input.trigger('focus')
  await input.setValue(text)
  await input.trigger('blur')
  return { panel, names: () => panel.findAll('section button').map((item) => item.text()) }
}

it('finds cities by part of their name and emits the chosen city', async () => {
  const { panel, names } = await search('浦')
  expect(names()).toEqual(['柏浦市', '岚浦市'])
  await panel.findAll('section button')[0]?.trigger('click')
  expect(panel.emitted('choose')).toEqual([[groups[0]?.list[0]]])
  await panel.get('input').setValue('')
  expect(names()).toHaveLength(3)
})

it('highlights the first letter of the list; "全部" isn’t shown as the current city', async () => {
  const panel = mount(CityPanel, { props: { groups, currentCity: '全部' } })
  expect(panel.get('.index .current').text()).toBe('B')
  expect(panel.text()).not.toContain('当前定位城市')
  await panel.setProps({ currentCity: '岚浦市' })
  expect(panel.text()).toContain('当前定位城市 岚浦市')
})

it('shows a toast and all cities if none matches the search text', async () => {
  const { panel, names } = await search('南')
  expect(currentToast.value?.text).toBe('暂无搜索结果')
  expect(names()).toHaveLength(3)
  await panel.get('.van-button').trigger('click')
  expect(panel.emitted('choose')).toEqual([[{ name: '全部', id: '', code: '' }]])
})
