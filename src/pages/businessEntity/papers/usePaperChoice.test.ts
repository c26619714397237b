import { expect, test, vi } from 'vitest'
import { ref, shallowRef } from 'vue'
import type { Detection } from '@/api/farm/traceCalls'
import type { PagedList } from '@/components/list/usePagedList'
import { usePaperChoice } from './usePaperChoice'

const navigateBack = vi.hoisted(() => vi.fn())
const toggleDetection = vi.hoisted(() => vi.fn())
vi.mock('@/app/pageHooks', () => ({ useNavigation: () => ({ navigateBack }) }))
vi.mock('@/api/farm/traceCalls', () => ({ toggleDetection }))

const papers = [{ id: '1', isOption: 1 }, { id: '2' }] as Detection[]
/** Papers after the change. Here, the server keeps the first one attached as well. */
const changedPapers = [
  { id: '1', isOption: 1 },
  { id: '2', isOption: 1 },
] as Detection[]
type ListState = PagedList<Detection>['state']['value']

test.each([
  ['refused', () => Promise.resolve({ code: 500 }), 0],
  ['unanswered', () => Promise.reject(new Error('no answer')), 0],
  ['done, but unanswered', () => Promise.reject(new Error('no answer')), 1],
  ['done', () => Promise.resolve({ code: 200 }), 1],
])(
  'keeps a new selection only after a success, and then closes the page: the request is %s',
  async (outcome, respond, closeCount) => {
    navigateBack.mockClear()
    toggleDetection.mockImplementationOnce(respond)
    const rows = shallowRef(papers)
    const refresh = async () => {
      if (outcome.startsWith('done')) rows.value = changedPapers
    }
    const state = ref<ListState>('end')
    const { isSelected, toggle } = usePaperChoice({ rows, state, refresh }, '7', vi.fn())
    toggle(papers[1]!)
    expect(papers.map(isSelected)).toEqual([false, true])
    await vi.waitFor(() => expect(isSelected(papers[1]!)).toBe(closeCount === 1))
    await vi.waitFor(() => expect(navigateBack).toHaveBeenCalledTimes(closeCount))
    expect(toggleDetection).toHaveBeenLastCalledWith({ id: '2', traceSourceId: '7' })
  },
)

test('after a lost response, a second tap never undoes a change that was stored', async () => {
  toggleDetection.mockReset().mockRejectedValueOnce(new Error('no answer'))
  const rows = shallowRef(papers)
  const state = ref<ListState>('end')
  const refresh = vi.fn().mockImplementationOnce(async () => void (state.value = 'failed'))
  const onChanged = vi.fn()
  const { isSelected, toggle } = usePaperChoice({ rows, state, refresh }, '7', onChanged)
  toggle(papers[1]!)
  await vi.waitFor(() => expect(papers.map(isSelected)).toEqual([true, false]))

  refresh.mockImplementationOnce(async () => {
    state.value = 'end'
    rows.value = changedPapers
  })
  vi.spyOn(performance, 'now').mockReturnValue(Infinity)
  toggle(papers[1]!)
  await vi.waitFor(() => expect(onChanged).toHaveBeenCalledOnce())
  expect(toggleDetection).toHaveBeenCalledOnce()
})
