import { flushPromises, mount } from '@vue/test-utils'
import { Button } from 'vant'
import { expect, test, vi } from 'vitest'
import { type ClanTreeNode, getFamilyTree } from '@/api/village/pedigreeCalls'
import { currentToast, dialogs } from '@/app/messages'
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

function mountOverlay(node: ClanTreeNode, currentTree: ClanTreeNode[], index: number | '' = '') {
  vi.mocked(getFamilyTree).mockResolvedValue({ code: 200, msg: '', data: currentTree })
  return mount(ClanMemberOverlay, {
    props: { familyId: '1', node, index, permission: 'edit' },
    global: {
      stubs: { ModalPopup: { template: '<div><slot /></div>' } },
      components: { VanButton: Button },
    },
  })
}

test('counts children whom others have added since the tree was loaded for the birth order of a new one', async () => {
  const currentTree = [createPerson('founder', createPerson('father', createPerson('son')))]
  vi.mocked(navigateTo).mockResolvedValue()
  const overlay = mountOverlay(createPerson('father'), currentTree)
  await overlay.get('button.son').trigger('click')
  await flushPromises()
  const [, query] = vi.mocked(navigateTo).mock.lastCall!
  const { addInfo } = query as { addInfo: Parameters<typeof deriveMemberFields>[0] }
  expect(deriveMemberFields(addInfo).sort).toBe(2)
})

test('doesn’t delete a member who has children by now, or a different spouse from the one shown', async () => {
  const tapDelete = async (overlay: ReturnType<typeof mountOverlay>) => {
    await overlay.get('.van-button--danger').trigger('click')
    await flushPromises()
  }
  await tapDelete(
    mountOverlay(createPerson('father'), [createPerson('father', createPerson('son'))]),
  )
  expect(currentToast.value?.text).toBe('只能从最后一代进行删除')
  expect(dialogs).toHaveLength(0)

  const [first, second] = [createPerson('first wife'), createPerson('second wife')]
  const husband = { ...createPerson('husband'), spouse: [first, second] }
  await tapDelete(mountOverlay(husband, [{ ...husband, spouse: [second] }], 1))
  expect(dialogs[0]?.content).toContain('second wife')
  const overlay = mountOverlay(husband, [{ ...husband, spouse: [second] }], 0)
  await tapDelete(overlay)
  expect(dialogs).toHaveLength(1)
  expect(overlay.emitted('deleted')).toBeTruthy()
})
