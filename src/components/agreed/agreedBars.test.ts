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
  { isActive: '2', switched: undefined, again: [[2]] },
  { isActive: 1, switched: [[2]], again: [] },
  { isActive: 0, switched: [[2]], again: [] },
])(
  'a tap on the second tab emits toActive, or changeClapTab if it is already active: $isActive',
  async ({ isActive, switched, again }) => {
    const heard = vi.fn()
    const scope = effectScope()
    scope.run(() => onEvent('changeClapTab', heard))
    const bar = mount(TabBarCommon, { props: { isActive } })
    await bar.findAll('button')[1]?.trigger('click')
    scope.stop()
    expect(bar.emitted('toActive')).toEqual(switched)
    expect(heard.mock.calls).toEqual(again)
  },
)

it('a tap on a tile stores its text for the next page or opens its pageUrl', async () => {
  await mount(IconBlock, { props: { storge: '{"parentId":"1"}' } }).trigger('click')
  expect(storage.get('storgeDataPage')).toBe('{"parentId":"1"}')
  expect(openLink).not.toHaveBeenCalled()
  await mount(IconBlock, { props: { pageUrl: '/pages/a' } }).trigger('click')
  expect(storage.get('storgeDataPage')).toBe('{"parentId":"1"}')
  expect(openLink).toHaveBeenCalledWith('/pages/a', { isOwnLink: true })
})
