import { regionPath } from '../data/regions'
import { bySpecialSort, type SampleSnapshot, snapshots } from '../data/snapshots'
import { spotFilters } from '../data/spots'
import type { Platform } from '../platform'
import { resource } from '../resource'

export function snapshotLists(platform: Platform) {
  resource<SampleSnapshot>(platform, {
    rows: snapshots,
    owner: { user: 'userId' },
    list: {
      path: 'POST /brenu/api/tClapInfo/selectByNextLevel',
      contains: ['name'],
      equals: ['clapType'],
      where: {
        ...spotFilters,
        nextLevel: ({ clapLowLevel }, kind) => clapLowLevel === kind,
        dictCode: (row, region) => regionPath(row.dictCode).some(({ code }) => code === region),
      },
      sort: (a, b, { specialSort }) => bySpecialSort(a, b, specialSort),
    },
    detail: { path: 'POST /brenu/api/tClapInfo/getClapDetail', key: 'clapId' },
  })
}
