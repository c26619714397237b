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
import { type Finding, findingsIn, findingsRefusal } from './sensitiveWords'

/** Sends comments on a post. A refused comment stays in the field, to be changed and sent again. */
export function useCommenting(
  post: { record: Ref<ForumPost | undefined>; load: () => Promise<void> },
  reloadComments: () => Promise<void>,
) {
  const user = useUserStore()
  const text = ref('')
  const offending = ref<Finding[]>()

  async function add(serviceId: string) {
    const reply = await commentOnPost({ serviceId, comment: text.value })
    offending.value = findingsIn(reply)
    return offending.value ? findingsRefusal(offending.value) : reply
  }

  /** The user's latest comments before this one. If the response is lost, only a newer one proves success. */
  let earlierComments: Promise<OwnComment[] | undefined> | undefined
  watch(
    () => !!text.value,
    (writes) => {
      if (writes)
        earlierComments = user.hasLogin ? loadLatestComments().catch(() => undefined) : undefined
    },
  )

  async function loadLatestComments() {
    const { code, data } = await getOwnComments({ pageNum: 1, pageSize: 10 })
    return code === 200 ? data.rows : undefined
  }

  async function wasStored() {
    const [known, latest] = await Promise.all([earlierComments, loadLatestComments()])
    const isSentComment = ({ id, serviceId, comment }: OwnComment) =>
      serviceId === post.record.value?.id &&
      comment === text.value &&
      !known?.some((own) => own.id === id)
    return known && latest?.some(isSentComment)
  }

  async function refresh() {
    await Promise.all([reloadComments(), post.load()])
    if (post.record.value) updateListsAfterReaction('forum', post.record.value)
  }

  const { sending, submit } = useSubmit(add, () => ({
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
    if (id && requireLogin(loginQuestion) && text.value) return submit(id)
  }

  return { text, sending, offending, send }
}
