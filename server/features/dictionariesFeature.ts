import type { Platform } from '../core/platform'
import { ok } from '../core/reply'
import { dictionary } from '../data/dictionaries'

export function dictionaries(platform: Platform) {
  for (const call of ['list', 'treeList', 'sysdictByTree', 'tree/list', 'treeByType']) {
    platform.get<{ Querystring: { dictType?: string } }>(`/base/api/sys/dict/${call}`, (request) =>
      ok(dictionary(request.query.dictType ?? '')),
    )
  }

  platform.get<{ Querystring: { dictTypes?: string } }>('/base/api/sys/dict/lists', (request) => {
    const names = JSON.parse(request.query.dictTypes ?? '[]') as string[]
    return ok(Object.fromEntries(names.map((name) => [name, dictionary(name)])))
  })

  platform.get<{ Querystring: { dictName?: string; pageNum?: string; pageSize?: string } }>(
    '/base/api/sys/dict/getDictList',
    (request) => {
      const entries = dictionary(request.query.dictName ?? '')
      const size = Number(request.query.pageSize) || 10
      const start = ((Number(request.query.pageNum) || 1) - 1) * size
      return ok({ rows: entries.slice(start, start + size), total: entries.length })
    },
  )
}
