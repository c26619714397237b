import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { getLowerRegions } from '@/api/place/regionCalls'
import { useVillageRegion } from './useVillageRegion'

vi.mock('@/api/place/regionCalls', () => ({ getLowerRegions: vi.fn() }))

test.each([
  ['pending', () => new Promise(() => {}), '4305'],
  ['failed', () => Promise.reject(new Error('lost')), '4305'],
  ['with the region', async () => ({ code: 200, data: [{ code: '4305' }] }), '4305'],
  ['without the region', async () => ({ code: 200, data: [{ code: '4306' }] }), undefined],
])(
  "drops the village's region code only if the response doesn't contain it (response: %s)",
  async (_, answer, code) => {
    vi.mocked(getLowerRegions).mockImplementation(answer as never)
    let region!: ReturnType<typeof useVillageRegion>
    mount({
      setup() {
        region = useVillageRegion({ codeList: ['43', '430', '4305'] })
        return () => null
      },
    })
    await new Promise((resolve) => setTimeout(resolve))
    expect(region.value.code).toBe(code)
  },
)
