import { appConfig } from '@/api/client/serverAddresses'
import type { LoanNews } from '@/api/money/ruralFinanceCalls'
import type { SpokenArticle } from '@/components/text/articles/spokenArticle'

export const loanArticle = (news: LoanNews): SpokenArticle => ({
  title: news.bt,
  source: news.fbr,
  time: news.createTime && news.releasetime,
  reads: news.llcs || '0',
  html: news.nr ?? news.content ?? '',
  files: [news.memo1, news.memo2, news.memo3].flatMap((stored) => {
    const name = stored?.trim()
    return name ? [{ name, address: appConfig.PreviewAddress + encodeURIComponent(name) }] : []
  }),
})
