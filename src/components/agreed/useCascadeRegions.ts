/*
 * Loads regions level by level through `useRegionLevels` and passes them to the cascader in the
 * reactive `source`. There, `itemList` holds the top level, `receiveData` the level below the
 * latest choice, and `defaultItemList` the path to open with. The top level starts loading at
 * once, and each choice then loads the level below it.
 */
import { shallowReactive } from 'vue'
import { getRegionPath, type RegionNode } from '@/api/place/regionCalls'
import { toast } from '@/app/messages'
import { useRegionLevels } from '../place/region/useRegionLevels'
import {
  type CascadeChoice,
  type CascadeItem,
  type CascadePick,
  type CascadeSource,
  createChoice,
} from './cascadePath'

const itemsOf = (regions: RegionNode[]): CascadeItem[] =>
  regions.map(({ name, code }) => ({ text: name, value: code }))

/**
 * Supplies the country's regions to a cascader:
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
  // Raised by each choice, stored path and preset. A `preset` that finds a newer number after a
  // wait gives up, so that it can't overwrite what the user did meanwhile.
  let lastRequestId = 0

  async function start() {
    // Withdraws the retry first, so that it comes back only if this attempt fails too.
    source.reload = undefined
    if (await restore([])) source.itemList = itemsAt(0)
    else if (levels[0]?.state === 'failed') source.reload = start
  }

  async function loadBelow({ layer, text, value }: Pick<CascadePick, 'layer' | 'text' | 'value'>) {
    lastRequestId++
    if (!(await choose(layer, { name: text, code: value }))) {
      // `choose` can also return a falsy result without a failed level; the choice then ends
      // without a message.
      if (levels[layer + 1]?.state === 'failed') toast('下级区域加载失败，请重新点选')
      return
    }
    const lowerItems = itemsAt(layer + 1)
    // For a region without lower ones, `receiveData` keeps its earlier value.
    if (lowerItems.length) source.receiveData = lowerItems
  }

  /** Stores the confirmed path, so that the cascader opens with it again. */
  function keep(path: CascadeChoice[]) {
    lastRequestId++
    source.defaultItemList = path
  }

  function clear() {
    keep([])
    return start()
  }

  /**
   * Presets the path down to the region with this code. Returns undefined if the region is unknown, or if the user has
   * chosen another one meanwhile.
   */
  async function preset(code: string) {
    const requestId = ++lastRequestId
    const { data } = await getRegionPath({ code })
    const region = data?.data[0]
    if (!data || !region || requestId !== lastRequestId) return undefined
    const codes = [...data.codeList, region.code]
    // The names are still unknown here. The choices below take their texts from the loaded lists.
    const path = codes.map((code) => ({ name: '', code }))
    await restore(path, 0, codes.length - 1)
    // Checks again, because the user may have made a choice during `restore` as well.
    if (requestId !== lastRequestId) return undefined
    const choices = codes.map((code, level) => {
      const items = itemsAt(level)
      return createChoice(
        items,
        items.findIndex(({ value }) => value === code),
      )
    })
    // Cuts the path before the first level whose list lacks the code. With the indexes 4, -1 and
    // 0, only the first choice remains.
    const missingLevel = choices.findIndex(({ index }) => index < 0)
    source.itemList = itemsAt(0)
    source.defaultItemList = missingLevel < 0 ? choices : choices.slice(0, missingLevel)
    return region
  }

  // Not awaited, so the caller gets `source` with an empty list that fills later.
  void start()
  return { source, loadBelow, keep, clear, preset }
}
