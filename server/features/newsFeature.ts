import { addResourceRoutes } from '../core/addResourceRoutes'
import { type Platform, readParams } from '../core/platform'
import { ok } from '../core/reply'
import { articles, guideArticles, type SampleArticle } from '../data/articles'
import { createPeriodFilter, createTimeComparator } from './publicationSearch'

const timeOf = ({ releasetime }: SampleArticle) => releasetime

export function addNewsRoutes(platform: Platform) {
  const path = '/portal/api/mh/tJyptXwfb/mh'
  addResourceRoutes<SampleArticle>(platform, {
    rows: articles,
    list: {
      path: `${path}/list`,
      exactFilters: ['wzlx'],
      customFilters: { search: ({ bt }, text) => bt.includes(text), ...createPeriodFilter(timeOf) },
      sort: createTimeComparator(timeOf, ({ orderRole }) => orderRole === '1'),
    },
  })

  // Unlike other detail calls, these wrap the record in another `data`.
  const replyWithArticle = (id?: string) =>
    ok({ data: [...articles, ...guideArticles].find((article) => article.id === id) ?? null })
  platform.get(path, (request) => replyWithArticle(readParams(request).id))
  platform.get<{ Params: { id: string } }>(`${path}/:id`, ({ params }) =>
    replyWithArticle(params.id),
  )
}
