/*
 * Builds 180 sample records and derives the `Helper` type from them.
 */
import { dictionary } from './dictionaries'
import { samples } from './samples'

/** Registered villagers who look for work near home. */
export const helpers = samples('helper', 180, (some) => {
  // Kept so that the second code comes from this entry's own children, which makes the two codes a
  // parent and its child.
  const industry = some.pick(dictionary('返乡创业项目类型'))
  return {
    id: some.id,
    name: some.name(),
    sex: some.pick(['男', '女']),
    intendedWorkplace: some.spot.regionCode,
    expectedJobNature: some.often(0.1) ? '' : some.pick(['临时工', '合同工']),
    expectedJobIndustry: `${industry.dictCode},${some.pick(industry.children).dictCode}`,
  }
})

export type Helper = (typeof helpers)[number]
