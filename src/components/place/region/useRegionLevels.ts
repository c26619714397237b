import { reactive, shallowReactive } from 'vue'
import { getLowerRegions, type RegionNode } from '@/api/place/regionCalls'
import { useRetry } from '@/app/useRetry'
import type { Region, RegionPath } from './regionPath'

/** A level is 'closed' until its regions are requested. */
export interface RegionLevel {
  chosenRegion?: Region
  regions: RegionNode[]
  state: 'closed' | 'loading' | 'ready' | 'failed'
}

const newLevel = (chosenRegion?: Region): RegionLevel =>
  reactive({ chosenRegion, regions: [], state: 'closed' })

/** State of a region picker in which the user chooses level by level. */
export function useRegionLevels(depth: number) {
  const levels = shallowReactive(Array.from({ length: depth }, () => newLevel()))

  /**
   * Loads the regions of a level: the provinces, or those below the region chosen one level above. Returns whether they
   * have loaded and the level hasn't been reset meanwhile.
   */
  async function load(index: number) {
    const parentCode = index ? levels[index - 1]?.chosenRegion?.code : ''
    if (index >= depth || parentCode === undefined || (index && !parentCode)) return false
    // Each request gets a new object for the level, so a late response fills an old one, which is no longer shown.
    const level = newLevel(levels[index]?.chosenRegion)
    levels[index] = level
    level.state = 'loading'
    try {
      const { code, data } = await getLowerRegions({ code: parentCode })
      // Some services send null if there are no lower regions. For the provinces, null is an error.
      const isValid = code === 200 && (!!data || index > 0)
      if (!isValid) console.warn('未获取到数据或数据格式不正确')
      level.regions = data ?? []
      level.state = isValid ? 'ready' : 'failed'
    } catch (error) {
      console.warn('获取数据失败', error)
      level.state = 'failed'
    }
    return level.state === 'ready' && levels[index] === level
  }

  const hasFailed = ({ state }: RegionLevel) => state === 'failed'
  useRetry(
    () => (levels.some(hasFailed) ? 'failed' : 'loaded'),
    () => levels.forEach((level, index) => hasFailed(level) && void load(index)),
  )

  function closeLevels(from: number) {
    for (let index = from; index < depth; index++) levels[index] = newLevel()
  }

  /** Chooses a region and loads the regions below it. */
  function choose(index: number, region: Region) {
    const level = levels[index]
    if (level) level.chosenRegion = region
    closeLevels(index + 1)
    return load(index + 1)
  }

  /**
   * Clears the choice of a level and all levels below it. The level's regions stay, so that the user can choose again.
   */
  function reopen(index: number) {
    const level = levels[index]
    if (level) level.chosenRegion = undefined
    closeLevels(index + 1)
  }

  /** Restores a path chosen earlier and loads the regions of the levels `from` to `to`. */
  async function restore(path: RegionPath, from = 0, to = path.length) {
    for (let index = 0; index < depth; index++) levels[index] = newLevel(path[index])
    const levelIndexes = levels.map((_, index) => index).slice(from, to + 1)
    const loaded = await Promise.all(levelIndexes.map(load))
    return loaded.every(Boolean)
  }

  return { levels, load, choose, reopen, restore }
}
