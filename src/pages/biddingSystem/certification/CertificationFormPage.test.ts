import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { getUserProfile } from '@/api/people/certificationCalls'
import CertificationFormPage from './CertificationFormPage.vue'

vi.mock('@/api/people/certificationCalls')
vi.mock('@/api/people/accountCalls', () => ({ getUserLabels: async () => undefined }))

test.each([
  ['starts with its bank account and tags', '91A', ['农村商业银行', '6230']],
  ["doesn't take over those of another one", '91B', ['', '']],
])('a second certification of an enterprise %s', async (_, yyzz, texts) => {
  setActivePinia(createPinia())
  const jyztDto = { yyzz, kfyh: '农村商业银行', yhzh: 6230, tag: '["绿色种植"]' }
  vi.mocked(getUserProfile).mockResolvedValue({ code: 200, msg: '', data: { jyztDto } as never })
  const compyInfo = JSON.stringify({ 社会信用代码: { words: '91A' }, 法人: { words: '谷立秋' } })
  const page = mount(CertificationFormPage, { props: { type: '2', compyInfo } })
  await flushPromises()
  const values = page.findAll('textarea').map(({ element }) => element.value)
  expect(values.slice(-2)).toEqual(texts)
  expect(page.text().includes('绿色种植')).toBe(!!texts[0])
})
