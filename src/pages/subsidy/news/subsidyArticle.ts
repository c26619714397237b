import type { SubsidyNews } from '@/api/money/subsidyCalls'
import type { SpokenArticle } from '@/components/text/articles/spokenArticle'
import { fileNameIn } from '@/utils/fileNameIn'
import { formatDateTime } from '@/utils/recordTimes'
import { joinedUrls } from '@/utils/storedUrls'

/** Returns the article's HTML, which the server sends as a JSON string. */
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

export const subsidyArticle = (news: SubsidyNews): SpokenArticle => ({
  title: news.title,
  source: news.source,
  time: formatDateTime(news.publishTime),
  readCount: news.viewNum,
  html: decodeContent(news.content),
  files: joinedUrls(news.fjUrl).map((address) => ({ address, name: fileNameIn(address) })),
})
