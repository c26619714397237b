import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { getAddressByLocation } from '@/api/place/geocoding'
import type { PlotDrawing } from './plotForm'
import { usePlotAddress } from './usePlotAddress'

vi.mock('@/api/place/geocoding', () => ({ getAddressByLocation: vi.fn() }))

const drawing = {
  features: [{ geometry: { type: 'Polygon', coordinates: [[[113, 28]]] } }],
} as unknown as PlotDrawing

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

test('a quick save includes the address of the drawing, but does not wait for a silent geocoder', async () => {
  const plot = reactive({ address: '' })
  const { type, findFor, settled } = usePlotAddress(plot)
  const geocoder = vi.mocked(getAddressByLocation)

  geocoder.mockImplementation(
    () =>
      new Promise((resolve) => setTimeout(() => resolve({ formatted_address: '霁塘社区' }), 1000)),
  )
  findFor(drawing)
  void vi.advanceTimersByTimeAsync(1000)
  await settled()
  expect(plot.address).toBe('霁塘社区')

  geocoder.mockReturnValue(new Promise(() => {}))
  findFor(drawing)
  void vi.advanceTimersByTimeAsync(4000)
  await settled()
  expect(plot.address).toBe('')

  type('枫坪村')
  await settled()
  expect(plot.address).toBe('枫坪村')
})
