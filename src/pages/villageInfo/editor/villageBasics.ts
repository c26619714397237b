import type { VillageRecord } from '@/store/useVillageStore'

/** Returns the fields that the editor's first tab saves, including those that it doesn't change. */
export const basicsOf = ({
  id = '',
  name = '',
  provinceLevel,
  cityLevel,
  countyLevel,
  townLevel,
  villageLevel,
  address,
  introduction,
  jd,
  wd,
}: Partial<VillageRecord>) => ({
  id,
  name,
  provinceLevel,
  cityLevel,
  countyLevel,
  townLevel,
  villageLevel,
  address,
  introduction: introduction ?? '',
  jd,
  wd,
  /** Region names from province to village; replaced by the address of a place that the user picks on the map. */
  completeAddress: [provinceLevel, cityLevel, countyLevel, townLevel, villageLevel].join(''),
})

export type VillageBasics = ReturnType<typeof basicsOf>
