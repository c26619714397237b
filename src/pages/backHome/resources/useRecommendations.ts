import { computed, onMounted, shallowReactive } from 'vue'
import type { ApiReply } from '@/api/client/request'
import { getDictionary } from '@/api/platform/dictionary'
import {
  getOfferedAssets,
  getRecommendedHelpers,
  getRecommendedProducts,
} from '@/api/village/returnHomeCalls'
import { useBackHomeStore } from '@/store/useBackHomeStore'
import { findAround, propertyFor } from './recommendationScope'
import {
  assets,
  helpers,
  type OfferedRow,
  products,
  type ResourceKind,
  resourceKinds,
} from './returneeResourceKinds'

const firstPage = { pageNum: 1, pageSize: 3 }

/** Returns a response's first rows; null data means none. Undefined if the request failed, as rows may exist. */
const rowsOf = <Data, Row>(
  { code, data }: ApiReply<Data | null>,
  read: (data: Data) => Row[] | null | undefined,
) => (code === 200 ? ((data && read(data)) ?? []).slice(0, 3) : undefined)

/**
 * Recommendations for the project's kind and region. They are loaded once, and a resource kind without any is hidden.
 */
export function useRecommendations() {
  const store = useBackHomeStore()
  const rowsByKind = shallowReactive(new Map<ResourceKind, OfferedRow[]>())
  const project = store.getProjectName
  const path = store.getCodeList
  const asks = !!project && path.length > 1

  async function loadRecommendations() {
    const { code, data: kinds } = await getDictionary('品种')
    if (!asks) return
    const jypz = propertyFor(project, kinds)
    if (jypz === undefined) rowsByKind.set(assets, [])
    else if (code !== 200) return
    else findAssets(jypz).catch(console.warn)

    const region = path.at(-1) ?? ''
    const productsResponse = await getRecommendedProducts({ code: project, regioCode: region })
    const productRows = rowsOf(productsResponse, (rows) => rows)
    if (!productRows) return
    rowsByKind.set(products, productRows)

    const helpersResponse = await getRecommendedHelpers({
      ...firstPage,
      intendedWorkplace: region,
      expectedJobIndustry: store.getProjectCate,
    })
    const helperRows = rowsOf(helpersResponse, ({ rows }) => rows)
    if (helperRows) rowsByKind.set(helpers, helperRows)
  }

  async function findAssets(jypz: string) {
    const rows = await findAround(path, async (xzqh) =>
      rowsOf(await getOfferedAssets({ ...firstPage, jypz, xzqh }), (data) => data.rows),
    )
    if (rows) rowsByKind.set(assets, rows)
  }

  onMounted(() => void loadRecommendations().catch(console.warn))

  return {
    /** False while the project has no kind or no region yet. */
    asks,
    rowsOf: (kind: ResourceKind) => rowsByKind.get(kind) ?? [],
    kinds: computed(() => resourceKinds.filter((kind) => rowsByKind.get(kind)?.length !== 0)),
  }
}
