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
  ['done', () => Promise.resolve({ code: 200 }), '2', 1],
])('shows the stored choice if the request is %s', async (_, reply, left, closed) => {
  navigateBack.mockClear()
  toggleDetection.mockImplementationOnce(reply)
  const changed = vi.fn()
  const { ticked, toggle } = usePaperChoice(shallowRef(papers), '7', changed)
  toggle(papers[1]!)
  expect(ticked.value).toBe('2')
  await vi.waitFor(() => expect(ticked.value).toBe(left))
  await vi.waitFor(() => expect(changed).toHaveBeenCalledTimes(closed))
  expect(toggleDetection).toHaveBeenLastCalledWith({ id: '2', traceSourceId: '7' })
  expect(navigateBack).toHaveBeenCalledTimes(closed)
})
