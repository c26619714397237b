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

/** The way down the region tree, level by level, that every region picker shows in its own manner. */
export function useRegionWalk(depth: number) {
  const levels = shallowReactive(Array.from({ length: depth }, () => newLevel()))

  /** Lists the regions below the choice one level up. False when that failed or is no longer wanted. */
  async function load(index: number) {
    const above = index ? levels[index - 1]?.chosen?.code : ''
    if (index >= depth || above === undefined || (index && !above)) return false
    // A level that opens again is a new one: a late reply fills the old one, which nobody sees.
    const level = newLevel(levels[index]?.chosen)
    levels[index] = level
    level.state = 'loading'
    try {
      const { code, data } = await getLowerRegions({ code: above })
      // Some services send null where nothing lies below; without provinces something is wrong.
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

  /** Takes a region, and lists what lies below it. */
  function choose(index: number, region: Region) {
    const level = levels[index]
    if (level) level.chosen = region
    close(index + 1)
    return load(index + 1)
  }

  /** Gives up the choice of a level and all below it; the level's list is still there. */
  function reopen(index: number) {
    const level = levels[index]
    if (level) level.chosen = undefined
    close(index + 1)
  }

  /** Starts from a path chosen earlier, with the lists of the levels `from` to `to`. */
  async function restore(path: RegionPath, from = 0, to = path.length) {
    for (let index = 0; index < depth; index++) levels[index] = newLevel(path[index])
    const wanted = levels.map((_, index) => index).slice(from, to + 1)
    const loaded = await Promise.all(wanted.map(load))
    return loaded.every(Boolean)
  }

  return { levels, load, choose, reopen, restore }
}
