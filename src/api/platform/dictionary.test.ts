import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { getDictionaries, getDictionary } from './dictionary'

vi.mock('@/app/pageStack', () => ({ navigateTo: vi.fn(), topPage: { value: undefined } }))

const mockReply = (data: unknown) =>
  vi
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () => new Response(JSON.stringify({ code: 200, msg: '', data })))

beforeEach(() => void setActivePinia(createPinia()))

test('simultaneous requests for a dictionary share a response; later ones ask the server again', async () => {
  const requestedNames: (string | null)[] = []
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (url) => {
    const name = new URL(url as string, 'http://localhost').searchParams.get('dictType')
    const isRefused = name === '林种' && !requestedNames.includes(name)
    requestedNames.push(name)
    const reply = isRefused ? { code: 500, data: null } : { code: 200, data: [{ id: '1' }] }
    return new Response(JSON.stringify({ msg: '', ...reply }))
  })
  const [reply, varieties] = await Promise.all([
    getDictionaries(['品种', '林种', '品种']),
    getDictionary('品种'),
  ])
  expect(reply).toMatchObject({ code: 500, data: { 品种: [{ id: '1' }], 林种: [] } })
  // Each caller may change its copy.
  varieties.data.pop()
  expect(await getDictionaries(['品种', '林种'])).toMatchObject({
    code: 200,
    data: { 品种: [{ id: '1' }], 林种: [{ id: '1' }] },
  })
  expect(requestedNames).toEqual(['品种', '林种', '品种', '林种'])
})

test('converts numeric codes to strings and removes children that are null', async () => {
  mockReply([{ dictCode: 1, label: '粮食', children: [{ dictCode: 11, children: null }] }])
  const { data } = await getDictionary('作物')
  expect(data).toEqual([{ dictCode: '1', label: '粮食', children: [{ dictCode: '11' }] }])
})
