import { get } from '../client/call'
import type { PublicationSearch } from '../trading/noticeListCalls'
import type { Rows } from '../client/request'

export interface ArticleRow {
  id: string
  /** Title. */
  bt: string
  /** Name of the article's type. */
  wzlxText: string
  createTime: string
  /** When it was published, as the trading centre shows it. */
  releasetime: string
}

export interface Article extends ArticleRow {
  /** Who published it. */
  fbr: string
  /** The body, rich text. */
  nr: string
}

/** `wzlx`: codes of the article types, joined by ",". */
export const getArticles = get<Rows<ArticleRow>, (PublicationSearch & { wzlx?: string }) | void>(
  '/portal/api/mh/tJyptXwfb/mh/list',
)
const getArticle = get<{ data: Article | null } | null, { id: string }>(
  '/portal/api/mh/tJyptXwfb/mh',
)
/** The server puts the article one level deeper than elsewhere. */
export async function getNewsArticle(input: { id: string }) {
  const reply = await getArticle(input)
  return { ...reply, data: reply.data?.data ?? null }
}
