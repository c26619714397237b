import { shallowReactive } from 'vue'
import { getRegionPath, type RegionNode } from '@/api/place/regionCalls'
import { toast } from '@/app/messages'
import { useRegionLevels } from '../place/region/useRegionLevels'
import {
  type CascadeChoice,
  type CascadeItem,
  type CascadePick,
  type CascadeSource,
  choiceAt,
} from './cascadePath'

const itemsOf = (regions: RegionNode[]): CascadeItem[] =>
  regions.map(({ name, code }) => ({ text: name, value: code }))

/**
 * The regions of the country for a cascader:
 * `<XMCascader v-bind="regions.source" @input-change="regions.loadBelow" @comfirm="..." @clear="regions.clear" />`
 */
export function useCascadeRegions() {
  const source = shallowReactive<CascadeSource>({
    request: true,
    itemList: [],
    receiveData: [],
    defaultItemList: [],
  })
  const { levels, choose, restore } = useRegionLevels(5)
  const itemsAt = (level: number) => itemsOf(levels[level]?.regions ?? [])
  let question = 0

  async function start() {
    source.reload = undefined
    if (await restore([])) source.itemList = itemsAt(0)
    else if (levels[0]?.state === 'failed') source.reload = start
  }

  async function loadBelow({ layer, text, value }: Pick<CascadePick, 'layer' | 'text' | 'value'>) {
    question++
    if (!(await choose(layer, { name: text, code: value }))) {
      if (levels[layer + 1]?.state === 'failed') toast('下级区域加载失败，请重新点选')
      return
    }
    const below = itemsAt(layer + 1)
    if (below.length) source.receiveData = below
  }

  /** Shows the confirmed path when the cascader opens again. */
  function keep(path: CascadeChoice[]) {
    question++
    source.defaultItemList = path
  }

  function clear() {
    keep([])
    return start()
  }

  /**
   * Shows the path down to a region. Returns undefined if the region is unknown, or if the user has chosen something
   * meanwhile.
   */
  async function preset(code: string) {
    const asked = ++question
    const { data } = await getRegionPath({ code })
    const region = data?.data[0]
    if (!data || !region || asked !== question) return undefined
    const codes = [...data.codeList, region.code]
    const path = codes.map((code) => ({ name: '', code }))
    await restore(path, 0, codes.length - 1)
    if (asked !== question) return undefined
    const choices = codes.map((code, level) => {
      const items = itemsAt(level)
      return choiceAt(
        items,
        items.findIndex(({ value }) => value === code),
      )
    })
    const missing = choices.findIndex(({ index }) => index < 0)
    source.itemList = itemsAt(0)
    source.defaultItemList = missing < 0 ? choices : choices.slice(0, missing)
    return region
  }

  void start()
  return { source, loadBelow, keep, clear, preset }
}
