import { mount } from '@vue/test-utils'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { onEvent } from '@/app/events'
import { openLink } from '@/app/pageStack'
import { storage } from '@/device/storage'
import IconBlock from './IconBlock.vue'
import TabBarCommon from './TabBarCommon.vue'

vi.mock('@/app/pageStack')
beforeEach(() => storage.clear())

it.each([
  { isActive: '2', toActive: undefined, changeClapTab: [[2]] },
  { isActive: 1, toActive: [[2]], changeClapTab: [] },
  { isActive: 0, toActive: [[2]], changeClapTab: [] },
])(
  'with `isActive` $isActive, a tap on tab 2 emits `toActive`, or `changeClapTab` if tab 2 is already active',
  async ({ isActive, toActive, changeClapTab }) => {
    const listener = vi.fn()
    const scope = effectScope()
    scope.run(() => onEvent('changeClapTab', listener))
    const bar = mount(TabBarCommon, { props: { isActive } })
    await bar.findAll('button')[1]?.trigger('click')
    scope.stop()
    expect(bar.emitted('toActive')).toEqual(toActive)
    expect(listener.mock.calls).toEqual(changeClapTab)
  },
)

it('a tap on a tile stores its `storge` text and opens its `pageUrl`, if they are set', async () => {
  await mount(IconBlock, { props: { storge: '{"parentId":"1"}' } }).trigger('click')
  expect(storage.get('storgeDataPage')).toBe('{"parentId":"1"}')
  expect(openLink).not.toHaveBeenCalled()
  await mount(IconBlock, { props: { pageUrl: '/pages/a' } }).trigger('click')
  expect(storage.get('storgeDataPage')).toBe('{"parentId":"1"}')
  expect(openLink).toHaveBeenCalledWith('/pages/a', { isOwnLink: true })
})
