import type { Platform } from '../core/platform'
import { ok } from '../core/reply'
import { getDictionary } from '../data/dictionaries'

export function addDictionaryRoutes(platform: Platform) {
  for (const path of ['treeList', 'sysdictByTree', 'tree/list', 'treeByType']) {
    platform.get<{ Querystring: { dictType?: string } }>(`/base/api/sys/dict/${path}`, (request) =>
      ok(getDictionary(request.query.dictType ?? '')),
    )
  }

  platform.get<{ Querystring: { dictName?: string; pageNum?: string; pageSize?: string } }>(
    '/base/api/sys/dict/getDictList',
    (request) => {
      const entries = getDictionary(request.query.dictName ?? '')
      const pageSize = Number(request.query.pageSize) || 10
      const start = ((Number(request.query.pageNum) || 1) - 1) * pageSize
      return ok({ rows: entries.slice(start, start + pageSize), total: entries.length })
    },
  )
}
