import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { getEntityRecord, getOwnEntities } from '@/api/people/businessEntityCalls'
import { getUserProfile } from '@/api/people/certificationCalls'
import CertificationFormPage from './CertificationFormPage.vue'

vi.mock('@/api/people/businessEntityCalls')
vi.mock('@/api/people/certificationCalls')
vi.mock('@/api/people/accountCalls', () => ({ getUserLabels: async () => undefined }))

const ok = (data: unknown) => ({ code: 200, msg: '', data: data as never })

test.each([
  ['the default enterprise starts with its', '91A', '甲合作社', '', ['农村商业银行', '6230']],
  ['another own enterprise starts with its', '91B', '乙合作社', '', ['农业银行', '6228']],
  ["a new enterprise doesn't take over another one's", '91C', '乙合作社', '', ['', '']],
  [
    'an enterprise keeps a bank typed before the stored',
    '91A',
    '甲合作社',
    '信用社',
    ['信用社', ''],
  ],
])('a certification of %s bank account and tags', async (_, licence, name, typedBank, texts) => {
  setActivePinia(createPinia())
  const tag = '["绿色种植"]'
  const jyztDto = { yyzz: '91A', kfyh: '农村商业银行', yhzh: 6230, tag }
  vi.mocked(getUserProfile).mockResolvedValue(ok({ jyztDto }))
  vi.mocked(getOwnEntities).mockResolvedValue(ok([{ id: '2', jyztmc: '乙合作社' }]))
  vi.mocked(getEntityRecord).mockResolvedValue(
    ok({ yyzz: '91B', kfyh: '农业银行', yhzh: '6228', tag }),
  )
  const compyInfo = JSON.stringify({
    社会信用代码: { words: licence },
    单位名称: { words: name },
    法人: { words: '谷立秋' },
  })
  const page = mount(CertificationFormPage, { props: { type: '2', compyInfo } })
  if (typedBank) await page.findAll('textarea').at(-2)!.setValue(typedBank)
  await flushPromises()
  const values = page.findAll('textarea').map(({ element }) => element.value)
  expect(values.slice(-2)).toEqual(texts)
  expect(page.text().includes('绿色种植')).toBe(!!texts[0])
})
