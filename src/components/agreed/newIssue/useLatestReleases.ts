import { computed, type Ref } from 'vue'
import {
  type DemandRow,
  getDemands,
  getGoods,
  type ProductRow,
} from '@/api/market/goodsAndNeedsCalls'
import { type EntityRow, getEntities } from '@/api/people/businessEntityCalls'
import { getHomeTradings } from '@/api/trading/tradingListCalls'
import { getHomeSnapshots, type Snapshot } from '@/api/village/snapshotCalls'
import { useCacheStore } from '@/store/useCacheStore'
import { usePagedList } from '../../list/usePagedList'

/** Rows kept in the store: detail pages update their counts there, so that the cards need no reload. */
const shared = <Row>(read: () => object[], write: (rows: object[]) => void): Ref<Row[]> =>
  computed({
    get: () => read() as Row[],
    set: write,
  })

/** Latest records of each kind. Snapshots load at once, the others on first request. */
export function useLatestReleases() {
  const cache = useCacheStore()
  const later = { endCondition: 'shortPage', loadOnMount: false } as const

  const snapshots = usePagedList(
    (page) => getHomeSnapshots({ nextLevel: '', clapType: '', ...page }),
    {
      endCondition: 'shortPage',
      size: 8,
      rows: shared<Snapshot>(
        () => cache.clap,
        (rows) => cache.SET_CLAP(rows),
      ),
    },
  )
  const trades = usePagedList((page) => getHomeTradings(page), later)
  const entities = usePagedList(
    (page) => getEntities({ orderLx: 1, orderRole: 2, flag: 'new', ...page }),
    {
      ...later,
      rows: shared<EntityRow>(
        () => cache.businessEntity,
        (rows) => cache.SET_BUSSINESS_ENTITY(rows),
      ),
    },
  )
  const products = usePagedList((page) => getGoods(page), {
    ...later,
    pageKey: 'page',
    rowKey: ({ productId }) => productId,
    rows: shared<ProductRow>(
      () => cache.productList,
      (rows) => cache.SET_PRODUCT_LIST(rows),
    ),
  })
  const needs = usePagedList(
    (page) => getDemands({ productionNeedsType: 'wz', publishTimeState: 'newest', ...page }),
    {
      ...later,
      pageKey: 'page',
      rowKey: ({ laborId, suppliesId }) => laborId || suppliesId,
      rows: shared<DemandRow>(
        () => cache.demandList,
        (rows) => cache.SET_DEMAND_LIST(rows),
      ),
    },
  )
  return { snapshots, trades, entities, products, needs }
}
