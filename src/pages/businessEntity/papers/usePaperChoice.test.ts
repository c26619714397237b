import { expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import type { Detection } from '@/api/farm/traceCalls'
import { usePaperChoice } from './usePaperChoice'

const navigateBack = vi.hoisted(() => vi.fn())
const toggleDetection = vi.hoisted(() => vi.fn())
vi.mock('@/app/pageHooks', () => ({ useNavigation: () => ({ navigateBack }) }))
vi.mock('@/api/farm/traceCalls', () => ({ toggleDetection }))

const papers = [{ id: '1', isOption: 1 }, { id: '2' }] as Detection[]

test.each([
  ['refused', () => Promise.resolve({ code: 500 }), '1', 0],
  ['unanswered', () => Promise.reject(new Error('no answer')), '1', 0],
  ['done, but unanswered', () => Promise.reject(new Error('no answer')), '2', 1],
  ['done', () => Promise.resolve({ code: 200 }), '2', 1],
])(
  'keeps a new selection only after a success, and then closes the page: the request is %s',
  async (outcome, respond, storedId, closeCount) => {
    navigateBack.mockClear()
    toggleDetection.mockImplementationOnce(respond)
    const onChanged = vi.fn()
    const rows = shallowRef(papers)
    const refresh = async () => {
      if (outcome.startsWith('done'))
        rows.value = [{ id: '1' }, { id: '2', isOption: 1 }] as Detection[]
    }
    const { selectedId, toggle } = usePaperChoice({ rows, refresh }, '7', onChanged)
    toggle(papers[1]!)
    expect(selectedId.value).toBe('2')
    await vi.waitFor(() => expect(selectedId.value).toBe(storedId))
    await vi.waitFor(() => expect(onChanged).toHaveBeenCalledTimes(closeCount))
    expect(toggleDetection).toHaveBeenLastCalledWith({ id: '2', traceSourceId: '7' })
    expect(navigateBack).toHaveBeenCalledTimes(closeCount)
  },
)
