import { type DeclarationDraft, sendDeclaration } from '@/api/money/subsidyCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { useNavigation } from '@/app/pageHooks'
import { useSubmit } from '@/app/useSubmit'

/** Hands a declaration in, with its signature stored before. */
export function useSubsidySending(draft: () => DeclarationDraft) {
  const { navigateTo, redirectTo } = useNavigation()

  const handIn = (storeSignature: () => Promise<void>) =>
    loadingWhile('提交中', async () => {
      await storeSignature()
      return sendDeclaration(draft())
    })

  const { sending, submit: send } = useSubmit(handIn, () => ({
    stored: () => redirectTo('/pages/subsidy/home/finishPage'),
    // Declared twice, it would cost him the subsidy; if it never arrived, three steps of it wait below.
    lost: {
      unknownText: '申报可能已经提交成功。请先查看“我的补贴”，以免重复申报。',
      look: { text: '去查看', open: () => navigateTo('/pages/subsidy/home/mySubsidyList') },
    },
  }))
  return { sending, send }
}
