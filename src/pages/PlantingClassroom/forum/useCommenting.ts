import { type Ref, ref, watch } from 'vue'
import {
  commentOnPost,
  type ForumPost,
  getOwnComments,
  type OwnComment,
} from '@/api/farm/classroomCalls'
import { toast } from '@/app/messages'
import { useSubmit } from '@/app/useSubmit'
import { useAskBeforeLeaving } from '@/components/page/useAskBeforeLeaving'
import { requireLogin } from '@/components/person/loginPrompt'
import { useUserStore } from '@/store/useUserStore'
import { updateListsAfterReaction } from '../records/updateListsAfterReaction'
import { loginQuestion } from '../records/useReactions'
import {
  createSensitiveWordsRefusal,
  getSensitiveWords,
  type SensitiveWord,
} from './sensitiveWords'

/** Sends comments on a post. A refused comment stays in the field, to be changed and sent again. */
export function useCommenting(
  post: { record: Ref<ForumPost | undefined>; load: () => Promise<void> },
  reloadComments: () => Promise<void>,
) {
  const user = useUserStore()
  const text = ref('')
  const sensitiveWords = ref<SensitiveWord[]>()

  async function saveComment(serviceId: string) {
    const reply = await commentOnPost({ serviceId, comment: text.value })
    sensitiveWords.value = getSensitiveWords(reply)
    return sensitiveWords.value ? createSensitiveWordsRefusal(sensitiveWords.value) : reply
  }

  /**
   * The user's latest comments, loaded when typing starts. After a lost response, only a comment that isn't among them
   * proves that the new one was stored.
   */
  let previousCommentsPromise: Promise<OwnComment[] | undefined> | undefined
  watch(
    () => !!text.value,
    (hasText) => {
      if (hasText)
        previousCommentsPromise = user.hasLogin
          ? loadLatestComments().catch(() => undefined)
          : undefined
    },
  )

  async function loadLatestComments() {
    const { code, data } = await getOwnComments({ pageNum: 1, pageSize: 10 })
    return code === 200 ? data.rows : undefined
  }

  async function wasStored() {
    const [previousComments, latestComments] = await Promise.all([
      previousCommentsPromise,
      loadLatestComments(),
    ])
    const isSentComment = ({ id, serviceId, comment }: OwnComment) =>
      serviceId === post.record.value?.id &&
      comment === text.value &&
      !previousComments?.some((previousComment) => previousComment.id === id)
    return previousComments && latestComments?.some(isSentComment)
  }

  async function refresh() {
    await Promise.all([reloadComments(), post.load()])
    if (post.record.value) updateListsAfterReaction('forum', post.record.value)
  }

  const { sending, submit } = useSubmit(saveComment, () => ({
    name: '评论',
    refresh,
    clearForm: () => (text.value = ''),
    onSuccess: () => toast('评论成功', { icon: 'success' }),
    lostResponse: {
      wasStored,
      unknownText: '评论可能已经发送成功。请先查看评论，以免重复发送。',
      inputKeptText: '写好的内容会保留。',
    },
  }))
  useAskBeforeLeaving(() => !sending.value && !!text.value, '评论还没有发送，离开后会丢失。')

  function send() {
    const id = post.record.value?.id
    if (id && requireLogin(loginQuestion) && text.value.trim()) return submit(id)
  }

  return { text, sending, sensitiveWords, send }
}
