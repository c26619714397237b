import type { VillageRecord } from '@/store/useVillageStore'

/** What the first tab of the village's editor changes, and what goes along unchanged. */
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
  /** The place as people read it; another one on the map replaces it. */
  completeAddress: [provinceLevel, cityLevel, countyLevel, townLevel, villageLevel].join(''),
})

export type VillageBasics = ReturnType<typeof basicsOf>
