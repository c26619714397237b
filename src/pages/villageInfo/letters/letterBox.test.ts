import { expect, test, vi } from 'vitest'
import { withUserId } from '@/api/client/callsWithLogin'
import { checkCadre, getVillageCadres } from '@/api/village/villagePeopleCalls'
import { getLetterReader } from './letterBox'

vi.mock('@/api/client/callsWithLogin')
vi.mock('@/api/village/villagePeopleCalls')

test("an official reads received letters only in the own village's letter box", async () => {
  vi.mocked(withUserId).mockImplementation((sendRequest) => sendRequest('7'))
  const official = { isVillageMember: true, leaderId: '1' }
  vi.mocked(checkCadre).mockResolvedValue({ code: 200, msg: '', data: official })
  vi.mocked(getVillageCadres).mockImplementation(({ villageId }) => {
    const cadre = { id: villageId === 'own' ? '1' : '2', name: '', duties: '', phone: '' }
    return Promise.resolve({ code: 200, msg: '', data: [cadre] })
  })
  expect((await getLetterReader('own')).data).toEqual(official)
  expect((await getLetterReader('other')).data).toEqual({})
})
