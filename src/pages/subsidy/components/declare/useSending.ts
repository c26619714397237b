import { computed, ref } from 'vue'
import { type DeclarationDraft, tZzbtBtxmBmxxDTO } from '@/api/subsidy'
import { FileRefused } from '@/api/upload'
import { confirm, holdsBack, loadingWhile, noAnswer, toast } from '@/app/messages'
import { onBackPress, useNavigation } from '@/app/page'

/** Hands a declaration in, once however often the button is tapped. */
export function useSending(draft: () => DeclarationDraft) {
  const { redirectTo } = useNavigation()
  const sentAt = ref<number>()
  onBackPress(() => holdsBack(sentAt.value))

  async function send(storeSignature: () => Promise<void>) {
    if (sentAt.value !== undefined) return
    sentAt.value = performance.now()
    try {
      await loadingWhile('提交中', async () => {
        await storeSignature()
        const reply = await tZzbtBtxmBmxxDTO(draft()).catch(console.warn)
        if (!reply) void lookWhetherStored()
        else if (reply.code === 200) await redirectTo('/pages/subsidy/home/finishPage')
      })
    } catch (cause) {
      // The signature stayed here, and with it the declaration.
      console.warn(cause)
      toast(cause instanceof FileRefused ? cause.message : noAnswer)
    } finally {
      sentAt.value = undefined
    }
  }

  /** It may have been stored though its answer is lost: declared twice, it would cost him the subsidy. */
  async function lookWhetherStored() {
    const looks = await confirm({
      title: '没有收到回应',
      content: '申报可能已经提交成功。请先查看“我的补贴”，以免重复申报。',
      confirmText: '去查看',
      cancelText: '留在本页',
    })
    if (looks) await redirectTo('/pages/subsidy/home/mySubsidyList')
  }

  return { sending: computed(() => sentAt.value !== undefined), send }
}
