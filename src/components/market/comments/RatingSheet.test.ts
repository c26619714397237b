import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import type { ApiReply } from '@/api/client/request'
import { currentToast } from '@/app/messages'
import { pageKey } from '@/app/pageHooks'
import CommentBar from './CommentBar.vue'
import RatingSheet from './RatingSheet.vue'

test('if the user has left the page, the success toast mentions the comment, not the product', async () => {
  setActivePinia(createPinia())
  let respond!: (reply: ApiReply) => void
  const send = () => new Promise<ApiReply>((resolve) => (respond = resolve))
  const sheet = mount(RatingSheet, {
    props: { show: true, title: '评论', successText: '评论成功', send, lostResponse: {} },
    global: {
      stubs: { BottomSheet: { template: '<div><slot /></div>' } },
      provide: { [pageKey as symbol]: { title: '脐橙', onBack: [], unsavedChecks: new Set() } },
    },
  })
  sheet.findComponent(CommentBar).vm.$emit('update:modelValue', '米很香')
  await nextTick()
  void sheet.findComponent(CommentBar).props('send')()
  sheet.unmount()
  respond({ code: 200, msg: '', data: null })
  await vi.waitFor(() => expect(currentToast.value?.text).toBe('“评论”已提交成功'))
})
