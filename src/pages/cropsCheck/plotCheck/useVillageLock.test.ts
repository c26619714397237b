import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { getRegionLimits } from '@/api/survey/cropsCheckAuditCalls'
import { readTask } from '../task/checkTask'
import { useVillageLock } from './useVillageLock'

vi.mock('@/api/survey/cropsCheckAuditCalls', () => ({ getRegionLimits: vi.fn() }))

const village = '43010400500300'
const town = '43010400500000'

test.each([
  ['the village was submitted', village, 500, 'submitted'],
  ['its town was submitted', town, 500, 'submitted'],
  ['the task has become read-only', '', -1, 'readOnly'],
  ['nothing was submitted', '', 500, undefined],
])('the lock of a village if %s', async (_, submittedCode, personLimitDistance, expectedLock) => {
  vi.mocked(getRegionLimits).mockImplementation(async ({ regionCode }) => ({
    code: 200,
    msg: '',
    data: {
      list: [{ list: [{ allocationId: '7', personLimitDistance } as never] }],
      dkdto: [{ status: regionCode === submittedCode ? 1 : 0 }],
    },
  }))
  let lock!: ReturnType<typeof useVillageLock>
  mount({
    setup() {
      const task = readTask({ id: 'task', limitDist: '500', allocationId: '7' })
      lock = useVillageLock(task, () => [`${village.slice(0, 12)}00001`])
      return () => null
    },
  })
  await flushPromises()
  expect(lock.villageLock.value).toBe(expectedLock)
})
