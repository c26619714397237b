/*
 * Checks where the region sheet of a field limited to root region 4301 starts: at the chosen
 * region if that lies within the root, otherwise at the root itself.
 */
import { flushPromises, shallowMount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import RegionField from './RegionField.vue'
import { codeOf } from './regionPath'
import RegionSheet from './RegionSheet.vue'

vi.mock('@/api/place/regionCalls', () => ({
  // Answers '43' with an empty city code, which ends the path at the province.
  getRegionNames: async ({ codeList: code }: { codeList: string }) => ({
    [code]: { provinceCode: code.slice(0, 2), cityCode: code.slice(2) && code },
  }),
}))

test.each([
  ['no region', '', '4301'],
  ['a region within the root region', '4301', '4301'],
  ['a region outside of it', '4401', '4301'],
  ['a larger region', '43', '4301'],
])('with %s chosen, the sheet opens within the root region', async (_, modelValue, initialCode) => {
  const field = shallowMount(RegionField, { props: { modelValue, rootRegionCode: '4301' } })
  await flushPromises()
  expect(codeOf(field.getComponent(RegionSheet).props('path'))).toBe(initialCode)
})
