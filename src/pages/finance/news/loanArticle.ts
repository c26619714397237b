import { appConfig } from '@/api/client/serverAddresses'
import type { LoanNews } from '@/api/money/ruralFinanceCalls'
import type { SpokenArticle } from '@/components/text/articles/spokenArticle'
import { getFileNameFromUrl } from '@/utils/fileNameFromUrl'
import { formatDateTime } from '@/utils/recordTimes'

export const toLoanArticle = (news: LoanNews): SpokenArticle => ({
  title: news.bt,
  source: news.fbr,
  time: news.createTime && formatDateTime(news.releasetime),
  readCount: news.llcs || '0',
  html: news.nr ?? news.content ?? '',
  files: [news.memo1, news.memo2, news.memo3].flatMap((storedName) => {
    const path = String(storedName ?? '').trim()
    const url = appConfig.PreviewAddress + encodeURIComponent(path)
    return path ? [{ name: getFileNameFromUrl(path), url }] : []
  }),
})
