import type { SubsidyNews } from '@/api/money/subsidyCalls'
import type { SpokenArticle } from '@/components/text/articles/spokenArticle'
import { getFileNameFromUrl } from '@/utils/fileNameFromUrl'
import { formatDateTime } from '@/utils/recordTimes'
import { storedUrls } from '@/utils/storedUrls'

/** Parses the article's HTML, which the server sends as a JSON string. Returns an empty string if it is invalid. */
function decodeContent(content: unknown) {
  if (typeof content !== 'string') return ''
  try {
    const html: unknown = JSON.parse(content)
    return typeof html === 'string' ? html : ''
  } catch (cause) {
    console.warn('JSON 解析失败:', cause)
    return ''
  }
}

export const toSubsidyArticle = (news: SubsidyNews): SpokenArticle => ({
  title: news.title,
  source: news.source,
  time: formatDateTime(news.publishTime),
  readCount: news.viewNum,
  html: decodeContent(news.content),
  files: storedUrls(news.fjUrl).map((url) => ({ url, name: getFileNameFromUrl(url) })),
})
