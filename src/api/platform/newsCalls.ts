import { get, getById } from '../client/call'
import type { Page, StringOrNumber } from '../client/recordTypes'
import type { Rows } from '../client/request'

export interface ArticleRow {
  id: string
  /** Title. */
  bt: string
  /** Name of the article's type. */
  wzlxText: string
  createTime: string
  /** Publication time, as the trading centre shows it. */
  releasetime: string
}

interface Article extends ArticleRow {
  /** Publisher. */
  fbr: string
  /** The body, rich text. */
  nr: string
}

/** `wzlx`: codes of the article types, joined by ",". */
export const getArticles = get<Rows<ArticleRow>, (PublicationSearch & { wzlx?: string }) | void>(
  '/portal/api/mh/tJyptXwfb/mh/list',
)
/** This endpoint nests the article one level deeper than others. */
export const getNestedArticle = get<{ data: Article | null } | null, { id: string }>(
  '/portal/api/mh/tJyptXwfb/mh',
)
export async function getNewsArticle(input: { id: string }) {
  const reply = await getNestedArticle(input)
  return { ...reply, data: reply.data?.data ?? null }
}

/** Search parameters shared by notices, news and letters. */
export interface PublicationSearch extends Page {
  search?: string
  xzqh?: string
  orderRole?: StringOrNumber
  orderLx?: StringOrNumber
  /** "1" the last week, "2" two weeks, "3" a month. */
  timeType?: string
}

export interface PublishedArticle extends Article {
  /** View count. */
  llcs?: StringOrNumber
}

/** This endpoint nests the article one level deeper than others. */
export const getPublishedArticle = getById<{ data: PublishedArticle | null } | null>(
  '/portal/api/mh/tJyptXwfb/mh/',
)
