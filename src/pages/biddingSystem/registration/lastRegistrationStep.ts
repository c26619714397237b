import { settings } from '@/settings'

/** In some districts registering ends with the form; elsewhere people are told that more will follow. */
export const isLastStep = (regionCode: string) =>
  settings.oneStepDistricts.includes(regionCode.slice(0, 6))
