import { type DeclarationDraft, sendDeclaration } from '@/api/money/subsidyCalls'
import { loadingWhile } from '@/app/loadingWhile'
import { useNavigation } from '@/app/pageHooks'
import { lookAt, useSubmit } from '@/app/useSubmit'

/** Hands a declaration in, with its signature stored before. */
export function useSubsidySending(draft: () => DeclarationDraft) {
  const { redirectTo } = useNavigation()

  const handIn = (storeSignature: () => Promise<void>) =>
    loadingWhile('提交中', async () => {
      await storeSignature()
      return sendDeclaration(draft())
    })

  const { sending, submit: send } = useSubmit(handIn, () => ({
    name: '补贴申报',
    goOn: () => redirectTo('/pages/subsidy/home/finishPage'),
    // Declared twice, it would cost him the subsidy; if it never arrived, three steps of it wait below.
    lost: {
      unknownText: '申报可能已经提交成功。请先查看“我的补贴”，以免重复申报。',
      look: { text: '去查看', open: () => lookAt('/pages/subsidy/home/mySubsidyList') },
    },
  }))
  return { sending, send }
}
