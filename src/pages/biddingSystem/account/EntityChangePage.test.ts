import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { getEntityRecord } from '@/api/people/businessEntityCalls'
import EntityChangePage from './EntityChangePage.vue'

vi.mock('@/api/people/businessEntityCalls')

test('to edit a bank account, takes only the entity id from the link and loads the rest', async () => {
  setActivePinia(createPinia())
  const storedEntity = { id: '7', kfyh: '农村商业银行', yhzh: 6230 }
  vi.mocked(getEntityRecord).mockResolvedValue({ code: 200, msg: '', data: storedEntity as never })
  const linkedEntity = { id: '7', kfyh: '别人的银行', yhzh: '9999' }
  const page = mount(EntityChangePage, {
    props: { type: '2', userInfo: JSON.stringify({ jyztDto: linkedEntity }) },
  })
  await flushPromises()
  expect(getEntityRecord).toHaveBeenCalledWith('7')
  const texts = page.findAll('textarea').map(({ element }) => element.value)
  expect(texts).toEqual(['农村商业银行', '6230'])
})
