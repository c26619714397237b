import { get } from './call'
import type { Rows } from './request'

export interface ArticleRow {
  id: string
  /** Title. */
  bt: string
  /** Name of the article's type. */
  wzlxText: string
  createTime: string
}

export interface Article extends ArticleRow {
  /** Who published it. */
  fbr: string
  /** The body, rich text. */
  nr: string
}

interface ArticleFilter {
  pageNum: number
  pageSize: number
  /** First two digits of the province's code. */
  xzqh: string
  /** Code of the article type. */
  wzlx: string
}

export const getZixunList = get<Rows<ArticleRow>>('/portal/api/mh/tJyptXwfb/mh/list')
export const getJyptXwfb = get<Rows<ArticleRow>, Partial<ArticleFilter>>(
  '/portal/api/mh/tJyptXwfb/mh/list',
)
/** The article lies one level deeper than elsewhere. */
export const getJyptXwfbId = get<{ data: Article | null }, { id: string }>(
  '/portal/api/mh/tJyptXwfb/mh',
)
