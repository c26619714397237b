import { FileRefused } from '@/api/client/upload'
import { type DeclarationDraft, sendDeclaration } from '@/api/money/subsidyCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { noAnswer, toast } from '@/app/messages'
import { useNavigation } from '@/app/pageHooks'
import { useSubmit } from '@/app/useSubmit'

/** Hands a declaration in. */
export function useSubsidySending(draft: () => DeclarationDraft) {
  const { redirectTo } = useNavigation()

  const handIn = (storeSignature: () => Promise<void>) =>
    loadingWhile('提交中', async () => {
      if (!(await isStored(storeSignature))) return
      const { code } = await sendDeclaration(draft())
      if (code !== 200) return
      await redirectTo('/pages/subsidy/home/finishPage')
      return true
    })

  // Declared twice, it would cost him the subsidy.
  const { sending, submit: send } = useSubmit(handIn, () => ({
    unknownText: '申报可能已经提交成功。请先查看“我的补贴”，以免重复申报。',
    look: { text: '去查看', open: () => redirectTo('/pages/subsidy/home/mySubsidyList') },
  }))
  return { sending, send }
}

/** While the signature stays here, so does the declaration. */
async function isStored(storeSignature: () => Promise<void>) {
  try {
    await storeSignature()
    return true
  } catch (cause) {
    console.warn(cause)
    toast(cause instanceof FileRefused ? cause.message : noAnswer)
    return false
  }
}
