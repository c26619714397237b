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

/**
 * Returns the rows of a response, in which null means none. Returns undefined if the request failed, as there may be
 * rows then.
 */
const rowsOf = <Data, Row>(
  { code, data }: ApiReply<Data | null>,
  read: (data: Data) => Row[] | null | undefined,
) => (code === 200 ? ((data && read(data)) ?? []).slice(0, 3) : undefined)

/**
 * Recommendations for the project's kind and region. They are loaded once, and a resource kind without any is hidden.
 */
export function useRecommendations() {
  const store = useBackHomeStore()
  const found = shallowReactive(new Map<ResourceKind, OfferedRow[]>())
  const project = store.getProjectName
  const path = store.getCodeList
  const asks = !!project && path.length > 1

  async function start() {
    const { code, data: kinds } = await getDictionary('品种')
    if (!asks) return
    const jypz = propertyFor(project, kinds)
    if (jypz === undefined) found.set(assets, [])
    else if (code !== 200) return
    else findAssets(jypz).catch(console.warn)

    const region = path.at(-1) ?? ''
    const offered = await getRecommendedProducts({ code: project, regioCode: region })
    const suitable = rowsOf(offered, (rows) => rows)
    if (!suitable) return
    found.set(products, suitable)

    const people = await getRecommendedHelpers({
      ...firstPage,
      intendedWorkplace: region,
      expectedJobIndustry: store.getProjectCate,
    })
    const helping = rowsOf(people, ({ rows }) => rows)
    if (helping) found.set(helpers, helping)
  }

  async function findAssets(jypz: string) {
    const rows = await findAround(path, async (xzqh) =>
      rowsOf(await getOfferedAssets({ ...firstPage, jypz, xzqh }), (data) => data.rows),
    )
    if (rows) found.set(assets, rows)
  }

  onMounted(() => void start().catch(console.warn))

  return {
    /** False while the project has no kind or no region yet. */
    asks,
    rowsOf: (kind: ResourceKind) => found.get(kind) ?? [],
    kinds: computed(() => resourceKinds.filter((kind) => found.get(kind)?.length !== 0)),
  }
}
