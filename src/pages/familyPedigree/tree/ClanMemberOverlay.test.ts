import { flushPromises, mount } from '@vue/test-utils'
import { Button } from 'vant'
import { expect, test, vi } from 'vitest'
import { type ClanTreeNode, deleteClanMember, getFamilyTree } from '@/api/village/pedigreeCalls'
import { currentToast, dialogs } from '@/app/messages'
import ClanMemberOverlay from './ClanMemberOverlay.vue'

vi.mock('@/api/village/pedigreeCalls')

const createPerson = (id: string, ...children: ClanTreeNode[]): ClanTreeNode => ({
  id,
  name: id,
  sex: '男',
  level: '二',
  children,
})

test('doesn’t delete a member who has children by now', async () => {
  const currentTree = [createPerson('father', createPerson('son'))]
  vi.mocked(getFamilyTree).mockResolvedValue({ code: 200, msg: '', data: currentTree })
  const overlay = mount(ClanMemberOverlay, {
    props: { familyId: '1', node: createPerson('father'), index: '', permission: 'edit' },
    global: {
      stubs: { ModalPopup: { template: '<div><slot /></div>' } },
      components: { VanButton: Button },
    },
  })
  await overlay.get('.van-button--danger').trigger('click')
  await dialogs[0]?.answer(true)
  await flushPromises()
  expect(currentToast.value?.text).toBe('只能从最后一代进行删除')
  expect(deleteClanMember).not.toHaveBeenCalled()
  expect(overlay.emitted('changed')).toBeTruthy()
})
