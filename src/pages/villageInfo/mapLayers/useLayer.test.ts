import { beforeEach, expect, test, vi } from 'vitest'
import { getDictionary } from '@/api/platform/dictionary'
import { getVillageCultures, getVillagePlans } from '@/api/village/villageLayerCalls'
import { useLayer } from './useLayer'

vi.mock('@/app/useRetry')
vi.mock('@/api/platform/dictionary', { spy: true })
vi.mock('@/api/village/villageLayerCalls', { spy: true })

const village = { id: '9', name: '枫坪村', dictCode: '43' }
const createEntry = (dictCode: string) => ({ id: dictCode, dictCode, label: dictCode })

beforeEach(() => {
  vi.clearAllMocks()
  const data = [createEntry('a'), createEntry('b')]
  vi.mocked(getDictionary).mockResolvedValue({ code: 200, msg: '', data })
})

test('if the kinds fail to load, a retry loads them and shows the kind that was originally requested', async () => {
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

test('after a switch to another layer, ignores the kind and the late response of the previous one', async () => {
  let sendResponse = () => {}
  vi.mocked(getVillagePlans).mockReturnValue(
    new Promise((resolve) => {
      sendResponse = () => resolve({ code: 200, msg: '', data: [{ id: '1', name: '机耕道' }] })
    }),
  )
  vi.mocked(getVillageCultures).mockResolvedValue({
    code: 200,
    msg: '',
    data: { rows: [], total: 0 },
  })

  const layer = useLayer(() => village, 'plans')
  const plansLoading = layer.showLayer('plans', () => 'b')
  await vi.waitFor(() => expect(getVillagePlans).toHaveBeenCalled())
  expect(layer.kind.value).toBe('b')

  await layer.showLayer('sights')
  sendResponse()
  await plansLoading
  expect(layer.kind.value).toBe('a')
  expect(layer.items.value).toEqual([])
  expect(layer.state.value).toBe('loaded')
})

test('after a save, keeps the records until the reload ends, or switches to the kind of the saved record', async () => {
  vi.mocked(getVillageCultures).mockResolvedValue({
    code: 200,
    msg: '',
    data: { rows: [{ id: '1' }], total: 1 },
  })
  const layer = useLayer(() => village, 'sights')
  await layer.showLayer('sights')
  const reload = async (savedKind?: string) => {
    const reloading = layer.reload(savedKind)
    const rowCount = layer.items.value.length
    await reloading
    return [rowCount, layer.kind.value]
  }
  expect(await reload('a')).toEqual([1, 'a'])
  expect(await reload('b')).toEqual([0, 'b'])
  expect(await reload('gone')).toEqual([1, 'b'])
  expect(getVillageCultures).toHaveBeenCalledTimes(4)
})

test('if the reload after a deletion fails, keeps the records, but sets the state "failed" for a retry', async () => {
  vi.mocked(getVillageCultures).mockResolvedValueOnce({
    code: 200,
    msg: '',
    data: { rows: [{ id: '1' }], total: 1 },
  })
  const layer = useLayer(() => village, 'sights')
  await layer.showLayer('sights')
  vi.mocked(getVillageCultures).mockRejectedValueOnce(new Error('offline'))
  await layer.reload()
  expect([layer.state.value, layer.items.value.length]).toEqual(['failed', 1])
})
