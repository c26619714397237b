import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { getRegionLimits } from '@/api/survey/cropsCheckAuditCalls'
import { readTask } from '../task/checkTask'
import { useVillageLock } from './useVillageLock'

vi.mock('@/api/survey/cropsCheckAuditCalls', () => ({ getRegionLimits: vi.fn() }))

const village = '43010400500300'
const town = '43010400500000'

test.each([
  ['the village was submitted', village, true],
  ['its town was submitted', town, true],
  ['nothing was submitted', '', false],
])('the lock of a village if %s', async (_, submittedCode, isLocked) => {
  vi.mocked(getRegionLimits).mockImplementation(async ({ regionCode }) => ({
    code: 200,
    msg: '',
    data: { dkdto: [{ status: regionCode === submittedCode ? 1 : 0 }] },
  }))
  let lock!: ReturnType<typeof useVillageLock>
  mount({
    setup() {
      lock = useVillageLock(readTask({ id: 'task', allocationId: '7' }), village.slice(0, 12))
      return () => null
    },
  })
  await flushPromises()
  expect(lock.isVillageLocked.value).toBe(isLocked)
})
