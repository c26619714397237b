import { appConfig } from '@/api/client/serverAddresses'
import type { LoanNews } from '@/api/money/ruralFinanceCalls'
import type { SpokenArticle } from '@/components/text/articles/spokenArticle'
import { fileNameIn } from '@/utils/fileNameIn'
import { formatDateTime } from '@/utils/recordTimes'

export const loanArticle = (news: LoanNews): SpokenArticle => ({
  title: news.bt,
  source: news.fbr,
  time: news.createTime && formatDateTime(news.releasetime),
  readCount: news.llcs || '0',
  html: news.nr ?? news.content ?? '',
  files: [news.memo1, news.memo2, news.memo3].flatMap((stored) => {
    const path = String(stored ?? '').trim()
    const address = appConfig.PreviewAddress + encodeURIComponent(path)
    return path ? [{ name: fileNameIn(path), address }] : []
  }),
})
