import { beforeEach, expect, test, vi } from 'vitest'
import { getDictionary } from '@/api/platform/dictionary'
import { getVillageCultures, getVillagePlans } from '@/api/village/villageLayerCalls'
import { useLayer } from './useLayer'

vi.mock('@/api/platform/dictionary', { spy: true })
vi.mock('@/api/village/villageLayerCalls', { spy: true })

const village = { id: '9', name: '枫坪村', dictCode: '43' }
const entry = (dictCode: string) => ({ id: dictCode, dictCode, label: dictCode })

beforeEach(() => {
  vi.clearAllMocks()
  const data = [entry('a'), entry('b')]
  vi.mocked(getDictionary).mockResolvedValue({ code: 200, msg: '', data })
})

test('a retry requests the missing kinds again and shows the kind chosen before', async () => {
  vi.mocked(getDictionary).mockRejectedValueOnce(new Error('offline'))
  vi.mocked(getVillagePlans).mockResolvedValue({ code: 200, msg: '', data: [{ id: '1' }] })
  const layer = useLayer(() => village, 'plans')
  await layer.showLayer('plans', () => 'b')
  expect(layer.state.value).toBe('failed')
  await layer.retry()
  expect([layer.state.value, layer.kind.value, layer.items.value.length]).toEqual([
    'loaded',
    'b',
    1,
  ])
})

test('a requested kind applies only to its own layer, and late responses are ignored', async () => {
  let answer = () => {}
  vi.mocked(getVillagePlans).mockReturnValue(
    new Promise((resolve) => {
      answer = () => resolve({ code: 200, msg: '', data: [{ id: '1', name: '机耕道' }] })
    }),
  )
  vi.mocked(getVillageCultures).mockResolvedValue({
    code: 200,
    msg: '',
    data: { rows: [], total: 0 },
  })

  const layer = useLayer(() => village, 'plans')
  const plans = layer.showLayer('plans', () => 'b')
  await vi.waitFor(() => expect(getVillagePlans).toHaveBeenCalled())
  expect(layer.kind.value).toBe('b')

  await layer.showLayer('sights')
  answer()
  await plans
  expect(layer.kind.value).toBe('a')
  expect(layer.items.value).toEqual([])
  expect(layer.state.value).toBe('loaded')
})

test('shows the kind of a saved record; an unknown kind changes nothing', async () => {
  vi.mocked(getVillageCultures).mockResolvedValue({
    code: 200,
    msg: '',
    data: { rows: [], total: 0 },
  })
  const layer = useLayer(() => village, 'sights')
  await layer.showLayer('sights')
  await layer.reload('b')
  expect(layer.kind.value).toBe('b')
  await layer.reload('gone')
  expect(layer.kind.value).toBe('b')
  expect(getVillageCultures).toHaveBeenCalledTimes(3)
})
