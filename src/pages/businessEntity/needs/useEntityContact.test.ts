import { flushPromises } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { getEntityContact } from '@/api/people/entityRegisterCalls'
import { useEntityContact } from './useEntityContact'

vi.mock('@/api/people/entityRegisterCalls')

test.each([
  ['', { lxr: '谷立秋', lxdh: '13800000003' }],
  ['苗小禾', { lxr: '苗小禾', lxdh: '' }],
])(
  'fills in name and phone number unless the user has typed a name meanwhile: "%s"',
  async (lxr, expectedPost) => {
    const data = { lxr: '谷立秋', lxdh: '13800000003' }
    vi.mocked(getEntityContact).mockResolvedValue({ code: 200, msg: '', data })
    const post = { lxr: '', lxdh: '' }
    setActivePinia(createPinia())
    useEntityContact(post)
    post.lxr = lxr
    await flushPromises()
    expect(post).toEqual(expectedPost)
  },
)
