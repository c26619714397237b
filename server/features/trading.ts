/*
 * Registers a list of trades and a list of notices through `resource`, naming `glid`, `gglx` and
 * `lx` as the notices' `equals` fields.
 */
import { notices, trades } from '../data/trades'
import type { Platform } from '../platform'
import { resource } from '../resource'

export function trading(platform: Platform) {
  resource<(typeof trades)[number]>(platform, {
    rows: trades,
    list: { path: '/portal/api/mh/tdjyqAppOrMh/list' },
  })
  resource<(typeof notices)[number]>(platform, {
    rows: notices,
    list: { path: '/portal/api/tJyglGgxx/list', equals: ['glid', 'gglx', 'lx'] },
  })
}
