import { type Platform, textsOf } from '../core/platform'
import { ok } from '../core/reply'
import { resource } from '../core/resource'
import { articles, guideArticles, type SampleArticle } from '../data/articles'
import { byTime, publishedAt } from './publicationSearch'

const timeOf = ({ releasetime }: SampleArticle) => releasetime

export function news(platform: Platform) {
  const path = '/portal/api/mh/tJyptXwfb/mh'
  resource<SampleArticle>(platform, {
    rows: articles,
    list: {
      path: `${path}/list`,
      equals: ['wzlx'],
      where: { search: ({ bt }, text) => bt.includes(text), ...publishedAt(timeOf) },
      sort: byTime(timeOf, ({ orderRole }) => orderRole === '1'),
    },
  })

  // Only these calls wrap the record in another `data`.
  const articleOf = (id?: string) =>
    ok({ data: [...articles, ...guideArticles].find((article) => article.id === id) ?? null })
  platform.get(path, (request) => articleOf(textsOf(request).id))
  platform.get<{ Params: { id: string } }>(`${path}/:id`, ({ params }) => articleOf(params.id))
}
