import { type Ref, ref } from 'vue'
import { addComment, type ForumPost } from '@/api/classroom'
import { laterToast, noAnswer, toast } from '@/app/messages'
import { mayGoOn } from '@/components/loginPrompt'
import { afterReaction } from '../records/afterReaction'
import { loginQuestion } from '../records/useReactions'
import { type Finding, findingsIn } from './sensitiveWords'

/** Sends comments on a post. What is refused stays typed, to be changed and sent again. */
export function useCommenting(
  post: { record: Ref<ForumPost | undefined>; load: () => Promise<void> },
  reloadComments: () => Promise<void>,
) {
  const text = ref('')
  const sending = ref(false)
  const offending = ref<Finding[]>()

  async function send() {
    const serviceId = post.record.value?.id
    if (!serviceId || !mayGoOn(loginQuestion) || !text.value || sending.value) return
    sending.value = true
    const comment = text.value
    const reply = await addComment({ serviceId, comment }).catch(() => toast(noAnswer))
    sending.value = false
    if (reply?.code !== 200) return
    offending.value = findingsIn(reply)
    if (offending.value) return
    laterToast.successToast('评论成功')
    text.value = ''
    await Promise.all([reloadComments(), post.load()])
    if (post.record.value) afterReaction('forum', post.record.value)
  }

  return { text, sending, offending, send }
}
