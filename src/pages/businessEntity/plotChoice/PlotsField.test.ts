import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import type { ChosenPlot } from './plotPickers'
import PlotsField from './PlotsField.vue'

let confirmPlots: (plots: ChosenPlot[]) => unknown
vi.mock('./plotPickers', () => ({
  usePlotPicker: (receivePlots: typeof confirmPlots) => (confirmPlots = receivePlots),
}))

test('confirming the same plots again is no choice: a planting keeps its typed area', () => {
  const plots = ['3', '4'].map((id) => ({ id, name: `地块${id}`, area: 1 }))
  const field = mount(PlotsField, { props: { ids: '3,4', names: '地块3,地块4' } })
  confirmPlots(plots)
  expect(field.emitted('choose')).toBeUndefined()
  confirmPlots(plots.slice(1))
  expect(field.emitted('choose')).toEqual([[plots.slice(1)]])
})
