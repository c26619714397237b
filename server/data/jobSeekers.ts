import { getDictionary } from './dictionaries'
import { createSamples } from './samples'

/** Villagers who are looking for work near home. */
export const jobSeekers = createSamples('helper', 180, (sample) => {
  const industry = sample.pick(getDictionary('返乡创业项目类型'))
  return {
    id: sample.id,
    name: sample.name(),
    sex: sample.pick(['男', '女']),
    intendedWorkplace: sample.spot.regionCode,
    expectedJobNature: sample.withProbability(0.1) ? '' : sample.pick(['临时工', '合同工']),
    expectedJobIndustry: `${industry.dictCode},${sample.pick(industry.children).dictCode}`,
  }
})

export type JobSeeker = (typeof jobSeekers)[number]
