import { type DeclarationDraft, sendDeclaration } from '@/api/money/subsidyCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { useNavigation } from '@/app/pageHooks'
import { openPageUnlessShown, useSubmit } from '@/app/useSubmit'

/** Returns `send`, which uploads the signature and then submits the declaration. */
export function useSubsidySending(getDraft: () => DeclarationDraft) {
  const { redirectTo } = useNavigation()

  const submitDeclaration = (storeSignature: () => Promise<void>) =>
    loadingWhile('提交中', async () => {
      await storeSignature()
      return sendDeclaration(getDraft())
    })

  const { sending, submit: send } = useSubmit(submitDeclaration, () => ({
    name: '补贴申报',
    onSuccess: () => redirectTo('/pages/subsidy/home/finishPage'),
    // A duplicate declaration could cost users the subsidy, so a dialog asks them to check the list first. The form
    // stays open below the list, in case the declaration wasn't stored.
    lostResponse: {
      unknownText: '申报可能已经提交成功。请先查看“我的补贴”，以免重复申报。',
      checkButton: {
        text: '去查看',
        open: () => openPageUnlessShown('/pages/subsidy/home/mySubsidyList'),
      },
    },
  }))
  return { sending, send }
}
