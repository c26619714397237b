import { type DeclarationDraft, sendDeclaration } from '@/api/money/subsidyCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { useNavigation } from '@/app/pageHooks'
import { openUnlessShown, useSubmit } from '@/app/useSubmit'

/** Uploads the signature, then submits the declaration. */
export function useSubsidySending(draft: () => DeclarationDraft) {
  const { redirectTo } = useNavigation()

  const submitDeclaration = (storeSignature: () => Promise<void>) =>
    loadingWhile('提交中', async () => {
      await storeSignature()
      return sendDeclaration(draft())
    })

  const { sending, submit: send } = useSubmit(submitDeclaration, () => ({
    name: '补贴申报',
    onSuccess: () => redirectTo('/pages/subsidy/home/finishPage'),
    // A duplicate could cost users the subsidy, so they check the list first. The form stays open below it, in case the
    // declaration never arrived.
    lostResponse: {
      unknownText: '申报可能已经提交成功。请先查看“我的补贴”，以免重复申报。',
      look: { text: '去查看', open: () => openUnlessShown('/pages/subsidy/home/mySubsidyList') },
    },
  }))
  return { sending, send }
}
