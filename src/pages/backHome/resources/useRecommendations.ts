import { computed, onMounted, shallowReactive } from 'vue'
import type { ApiReply } from '@/api/client/request'
import { getDictionary } from '@/api/platform/dictionary'
import {
  getOfferedAssets,
  getRecommendedHelpers,
  getRecommendedProducts,
} from '@/api/village/returnHomeCalls'
import { useBackHomeStore } from '@/store/useBackHomeStore'
import { findAround, getSuitableProperty } from './recommendationScope'
import {
  assetKind,
  helperKind,
  type OfferedRow,
  productKind,
  type ResourceKind,
  resourceKinds,
} from './returneeResourceKinds'

const firstPage = { pageNum: 1, pageSize: 3 }

/** Returns the first three rows of a response, or undefined if the request failed. Null data means no rows. */
const readFirstRows = <Data, Row>(
  { code, data }: ApiReply<Data | null>,
  read: (data: Data) => Row[] | null | undefined,
) => (code === 200 ? ((data && read(data)) ?? []).slice(0, 3) : undefined)

/**
 * Loads the recommended resources for the project's kind and region, once. Hides each kind of resource for which there
 * are none.
 */
export function useRecommendations() {
  const store = useBackHomeStore()
  const rowsByKind = shallowReactive(new Map<ResourceKind, OfferedRow[]>())
  const project = store.getProjectName
  const path = store.getCodeList
  const canRecommend = !!project && path.length > 1

  async function loadRecommendations() {
    const { code, data: kinds } = await getDictionary('品种')
    if (!canRecommend) return
    const jypz = getSuitableProperty(project, kinds)
    if (jypz === undefined) rowsByKind.set(assetKind, [])
    else if (code !== 200) return
    else findAssets(jypz).catch(console.warn)

    const region = path.at(-1) ?? ''
    const productsResponse = await getRecommendedProducts({ code: project, regioCode: region })
    const productRows = readFirstRows(productsResponse, (rows) => rows)
    if (!productRows) return
    rowsByKind.set(productKind, productRows)

    const helpersResponse = await getRecommendedHelpers({
      ...firstPage,
      intendedWorkplace: region,
      expectedJobIndustry: store.getProjectCate,
    })
    const helperRows = readFirstRows(helpersResponse, ({ rows }) => rows)
    if (helperRows) rowsByKind.set(helperKind, helperRows)
  }

  async function findAssets(jypz: string) {
    const rows = await findAround(path, async (xzqh) =>
      readFirstRows(await getOfferedAssets({ ...firstPage, jypz, xzqh }), (data) => data.rows),
    )
    if (rows) rowsByKind.set(assetKind, rows)
  }

  onMounted(() => void loadRecommendations().catch(console.warn))

  return {
    /** Whether the project has a kind and a region below the province. Without them, nothing is recommended. */
    canRecommend,
    rowsOf: (kind: ResourceKind) => rowsByKind.get(kind) ?? [],
    kinds: computed(() => resourceKinds.filter((kind) => rowsByKind.get(kind)?.length !== 0)),
  }
}
