import { expect, test, vi } from 'vitest'
import { getEntityContact } from '@/api/people/entityRegisterCalls'
import { fillContact } from './fillContact'

vi.mock('@/api/people/entityRegisterCalls')

test('the usual contact comes late, and leaves what was typed meanwhile', async () => {
  const data = { lxr: '谷立秋', lxdh: '13800000003' }
  vi.mocked(getEntityContact).mockResolvedValue({ code: 200, msg: '', data })
  const form = { lxr: '', lxdh: '' }
  const filled = fillContact(form, '7')
  form.lxr = '苗小禾'
  await filled
  expect(form).toEqual({ lxr: '苗小禾', lxdh: '13800000003' })
})
