import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { getApplicantEntity } from '@/api/money/subsidyCalls'
import { loadCurrentEntity } from '@/api/people/currentEntity'
import { loadKnownApplicant } from './loadKnownApplicant'

vi.mock('@/api/money/subsidyCalls')
vi.mock(import('@/api/people/currentEntity'), async (original) => ({
  ...(await original()),
  loadCurrentEntity: vi.fn(),
}))

test('loads the applicant only from a certified entity, and throws if the certification is unknown', async () => {
  setActivePinia(createPinia())
  const farm = { jyztmc: '谷家家庭农场', xzqh: 43 }
  vi.mocked(getApplicantEntity).mockResolvedValue({ code: 200, msg: '', data: farm })
  const mockCertification = (shzt?: string) =>
    vi.mocked(loadCurrentEntity).mockResolvedValue(shzt ? ({ shzt } as never) : undefined)
  mockCertification()
  await expect(loadKnownApplicant()).rejects.toThrow()
  mockCertification('0')
  expect(await loadKnownApplicant()).toEqual({ code: 200, data: null })
  mockCertification('1')
  const applicant = { jyztmc: '谷家家庭农场', xzqh: '43', sfzhm: '', lxdh: '' }
  expect((await loadKnownApplicant()).data).toEqual(applicant)
})
