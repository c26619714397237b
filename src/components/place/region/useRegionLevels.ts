import { reactive, shallowReactive } from 'vue'
import { getLowerRegions, type RegionNode } from '@/api/place/regionCalls'
import type { Region, RegionPath } from './regionPath'

export interface RegionLevel {
  chosen?: Region
  regions: RegionNode[]
  state: 'closed' | 'loading' | 'ready' | 'failed'
}

const newLevel = (chosen?: Region): RegionLevel =>
  reactive({ chosen, regions: [], state: 'closed' })

/** State of choosing a region level by level. All region pickers use it. */
export function useRegionLevels(depth: number) {
  const levels = shallowReactive(Array.from({ length: depth }, () => newLevel()))

  /** Loads the children of the region chosen one level up. Returns false if that failed or is obsolete. */
  async function load(index: number) {
    const parentCode = index ? levels[index - 1]?.chosen?.code : ''
    if (index >= depth || parentCode === undefined || (index && !parentCode)) return false
    // A reopened level is a new object, so a late response fills the old one, which is no longer shown.
    const level = newLevel(levels[index]?.chosen)
    levels[index] = level
    level.state = 'loading'
    try {
      const { code, data } = await getLowerRegions({ code: parentCode })
      // Some services send null if there are no lower regions. For the provinces, null is an error.
      const isAnswered = code === 200 && (!!data || index > 0)
      if (!isAnswered) console.warn('未获取到数据或数据格式不正确')
      level.regions = data ?? []
      level.state = isAnswered ? 'ready' : 'failed'
    } catch (error) {
      console.warn('获取数据失败', error)
      level.state = 'failed'
    }
    return level.state === 'ready' && levels[index] === level
  }

  function close(from: number) {
    for (let index = from; index < depth; index++) levels[index] = newLevel()
  }

  /** Chooses a region and loads the regions below it. */
  function choose(index: number, region: Region) {
    const level = levels[index]
    if (level) level.chosen = region
    close(index + 1)
    return load(index + 1)
  }

  /** Clears the choice of a level and of all levels below it. The level's own list stays. */
  function reopen(index: number) {
    const level = levels[index]
    if (level) level.chosen = undefined
    close(index + 1)
  }

  /** Restores a path chosen earlier and loads the lists of the levels `from` to `to`. */
  async function restore(path: RegionPath, from = 0, to = path.length) {
    for (let index = 0; index < depth; index++) levels[index] = newLevel(path[index])
    const levelIndexes = levels.map((_, index) => index).slice(from, to + 1)
    const loaded = await Promise.all(levelIndexes.map(load))
    return loaded.every(Boolean)
  }

  return { levels, load, choose, reopen, restore }
}
