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

test('another try asks for the kinds whose answer was lost, and shows the one that was wanted', async () => {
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

test('a kind that was asked for belongs to its layer alone, and late answers are dropped', async () => {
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

test('after a save the kind of the saved record is shown; an unknown one changes nothing', async () => {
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
