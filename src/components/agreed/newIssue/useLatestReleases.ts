/*
 * Sets up five paged lists by pairing each request with its filters and options for
 * `usePagedList`. Snapshots, entities, products and needs keep their rows in the cache store
 * through `createSharedRows`, so a list can have rows before its own first request. Trades pass no
 * `rows` and are not shared that way.
 */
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
import { getTradingRowKey } from '../../market/trading/tradingRowKey'

/**
 * Keeps a list's rows in the store. Detail pages update the counts of snapshots and business entities there, so that
 * the cards need no reload.
 */
const createSharedRows = <Row>(read: () => object[], write: (rows: object[]) => void): Ref<Row[]> =>
  computed({
    // Reads the store inside the computed, so that a replaced array reaches the list. Nothing
    // checks the cast at run time: the caller must name the row type that its store field really
    // holds.
    get: () => read() as Row[],
    set: write,
  })

/** Lists of the latest records of each kind. Snapshots load immediately, the others when the page requests them. */
export function useLatestReleases() {
  const cache = useCacheStore()
  // `as const` keeps 'shortPage' a literal type; otherwise it would widen to `string` when the
  // options are spread.
  const onDemandOptions = { endCondition: 'shortPage', loadOnMount: false } as const

  // The page parameters are spread after the filters, so they would win over a filter of the same
  // name.
  const snapshots = usePagedList(
    (page) => getHomeSnapshots({ nextLevel: '', clapType: '', ...page }),
    {
      endCondition: 'shortPage',
      pageSize: 8,
      rows: createSharedRows<Snapshot>(
        () => cache.clap,
        (rows) => cache.SET_CLAP(rows),
      ),
    },
  )
  const trades = usePagedList((page) => getHomeTradings(page), {
    ...onDemandOptions,
    rowKey: getTradingRowKey,
  })
  const entities = usePagedList(
    (page) => getEntities({ orderLx: 1, orderRole: 2, flag: 'new', ...page }),
    {
      ...onDemandOptions,
      rows: createSharedRows<EntityRow>(
        () => cache.businessEntity,
        (rows) => cache.SET_BUSSINESS_ENTITY(rows),
      ),
    },
  )
  // Unlike the three lists above, this one and the next set `pageKey` to 'page'.
  const products = usePagedList((page) => getGoods(page), {
    ...onDemandOptions,
    pageKey: 'page',
    rowKey: ({ productId }) => productId,
    rows: createSharedRows<ProductRow>(
      () => cache.productList,
      (rows) => cache.SET_PRODUCT_LIST(rows),
    ),
  })
  const needs = usePagedList(
    (page) => getDemands({ productionNeedsType: 'wz', publishTimeState: 'newest', ...page }),
    {
      ...onDemandOptions,
      pageKey: 'page',
      // Uses `suppliesId` only if `laborId` is empty or missing. If a row has both, the first one
      // alone identifies it.
      rowKey: ({ laborId, suppliesId }) => laborId || suppliesId,
      rows: createSharedRows<DemandRow>(
        () => cache.demandList,
        (rows) => cache.SET_DEMAND_LIST(rows),
      ),
    },
  )
  return { snapshots, trades, entities, products, needs }
}
