/*
 * Checks how region replies are converted and when they are rejected, with a faked `fetch` that
 * gives the same body to every request until `mockReply` is called again.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { getRegionCodeOfAddress, getRegionNames, getRegionPath } from './regionCalls'

beforeEach(() => void setActivePinia(createPinia()))

const mockReply = (body: unknown) =>
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json(body))

test('converts numeric region codes to strings', async () => {
  // The town is also used as its own child, so the expected result shows that the conversion
  // reaches nested regions.
  const town = { name: '长桥镇', code: 43010400500000, zzhcCode: 430104005, level: '4' }
  mockReply({
    code: 200,
    data: { data: [{ ...town, children: [town] }], codeList: [43000000000000] },
  })
  const expectedTown = { name: '长桥镇', code: '43010400500000', zzhcCode: '430104005', level: 4 }
  expect((await getRegionPath({ code: expectedTown.code })).data).toEqual({
    data: [{ ...expectedTown, children: [expectedTown] }],
    codeList: ['43000000000000'],
  })
})

test('getRegionNames and getRegionCodeOfAddress throw after a server error', async () => {
  const failure = { code: 500, msg: '系统繁忙' }
  mockReply(failure)
  await expect(getRegionNames({ codeList: '43' })).rejects.toThrow()
  await expect(getRegionCodeOfAddress({ address: '长桥' })).rejects.toThrow()
  // An empty object has no key that isn't a number, so it passes as a result without names; `code`
  // and `msg` above don't.
  mockReply({})
  expect(await getRegionNames({ codeList: '43' })).toEqual({})
})
