import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { type ClanTreeNode, getFamilyTree } from '@/api/village/pedigreeCalls'
import { navigateTo } from '@/app/pageStack'
import { deriveMemberFields } from '../member/newClanMember'
import ClanMemberOverlay from './ClanMemberOverlay.vue'

vi.mock('@/api/village/pedigreeCalls')
vi.mock('@/app/pageStack', { spy: true })

const createPerson = (id: string, ...children: ClanTreeNode[]): ClanTreeNode => ({
  id,
  name: id,
  sex: '男',
  level: '二',
  children,
})

test('counts children whom others have added since the tree was loaded for the birth order of a new one', async () => {
  const currentTree = [createPerson('founder', createPerson('father', createPerson('son')))]
  vi.mocked(getFamilyTree).mockResolvedValue({ code: 200, msg: '', data: currentTree })
  vi.mocked(navigateTo).mockResolvedValue()
  const overlay = mount(ClanMemberOverlay, {
    props: { familyId: '1', node: createPerson('father'), index: '', permission: 'edit' },
    global: { stubs: { ModalPopup: { template: '<div><slot /></div>' }, VanButton: true } },
  })
  await overlay.get('button.son').trigger('click')
  await flushPromises()
  const [, query] = vi.mocked(navigateTo).mock.lastCall!
  const { addInfo } = query as { addInfo: Parameters<typeof deriveMemberFields>[0] }
  expect(deriveMemberFields(addInfo).sort).toBe(2)
})
