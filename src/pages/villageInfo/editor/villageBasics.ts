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
  /** Address with all region names; replaced when the user picks another place on the map. */
  completeAddress: [provinceLevel, cityLevel, countyLevel, townLevel, villageLevel].join(''),
})

export type VillageBasics = ReturnType<typeof basicsOf>
