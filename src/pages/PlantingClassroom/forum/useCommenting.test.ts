import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { commentOnPost, type ForumPost, getOwnComments } from '@/api/farm/classroomCalls'
import { useUserStore } from '@/store/useUserStore'
import { useCommenting } from './useCommenting'

vi.mock('@/api/farm/classroomCalls')

const mockOwnComments = (...ids: string[]) =>
  vi.mocked(getOwnComments).mockResolvedValueOnce({
    code: 200,
    msg: '',
    data: {
      rows: ids.map((id) => ({ id, serviceId: '7', title: '', comment: '谢谢' })),
      total: ids.length,
    },
  })

test.each([
  ['clears the text if the comment was stored', ['1'], ['2', '1'], ''],
  ['keeps the text if only an older comment has the same text', ['1'], ['1'], '谢谢'],
])('after a lost response, %s', async (_, idsBefore, idsAfter, remainingText) => {
  vi.spyOn(console, 'error').mockReturnValue()
  setActivePinia(createPinia())
  useUserStore().hasLogin = true
  let commenting!: ReturnType<typeof useCommenting>
  mount({
    setup() {
      const record = ref({ id: '7' } as ForumPost)
      commenting = useCommenting({ record, load: async () => {} }, async () => {})
      return () => null
    },
  })
  mockOwnComments(...idsBefore)
  commenting.text.value = '谢谢'
  await nextTick()
  mockOwnComments(...idsAfter)
  vi.mocked(commentOnPost).mockRejectedValueOnce(new Error('lost'))
  await commenting.send()
  await flushPromises()
  expect(commenting.text.value).toBe(remainingText)
})
