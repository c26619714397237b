import { beforeEach, expect, test, vi } from 'vitest'
import { getAllDictList } from '@/api/dictionary'
import { getTravelListApi, getVillagePlanPagesApi } from '@/api/villageLayers'
import { useLayer } from './useLayer'

vi.mock('@/api/dictionary', { spy: true })
vi.mock('@/api/villageLayers', { spy: true })

const village = { id: '9', name: '枫坪村', dictCode: '43' }
const entry = (dictCode: string) => ({ id: dictCode, dictCode, label: dictCode })

beforeEach(() => {
  vi.clearAllMocks()
  vi.mocked(getAllDictList).mockImplementation(([name]) =>
    Promise.resolve({ code: 200, msg: '', data: { [name!]: [entry('a'), entry('b')] } as never }),
  )
})

test('another try asks for the kinds whose answer was lost, and shows the one that was wanted', async () => {
  vi.mocked(getAllDictList).mockRejectedValueOnce(new Error('offline'))
  vi.mocked(getVillagePlanPagesApi).mockResolvedValue({ code: 200, msg: '', data: [{ id: '1' }] })
  const layer = useLayer(() => village, 3)
  await layer.showLayer(3, () => 'b')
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
  vi.mocked(getVillagePlanPagesApi).mockReturnValue(
    new Promise((resolve) => {
      answer = () => resolve({ code: 200, msg: '', data: [{ id: '1', name: '机耕道' }] })
    }),
  )
  vi.mocked(getTravelListApi).mockResolvedValue({
    code: 200,
    msg: '',
    data: { rows: [], total: 0 },
  })

  const layer = useLayer(() => village, 3)
  const plans = layer.showLayer(3, () => 'b')
  await vi.waitFor(() => expect(getVillagePlanPagesApi).toHaveBeenCalled())
  expect(layer.kind.value).toBe('b')

  await layer.showLayer(1)
  answer()
  await plans
  expect(layer.kind.value).toBe('a')
  expect(layer.items.value).toEqual([])
  expect(layer.state.value).toBe('loaded')
})
