import { get, getById } from '../client/call'
import type { Code, Page } from '../client/recordTypes'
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

interface Article extends ArticleRow {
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

/** What searches for notices, news and letters have in common. */
export interface PublicationSearch extends Page {
  search?: string
  xzqh?: string
  orderRole?: Code
  orderLx?: Code
  /** "1" the last week, "2" two weeks, "3" a month. */
  timeType?: string
}

export interface PublishedArticle extends Article {
  /** How many have read it. */
  llcs?: Code
}

/** The server puts the article one level deeper than elsewhere. */
export const getPublishedArticle = getById<{ data: PublishedArticle | null } | null>(
  '/portal/api/mh/tJyptXwfb/mh/',
)
