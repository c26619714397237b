import { facility } from './facility'
export const permissions = facility<{
  locationServiceOn: () => Promise<boolean>
  openLocationSettings: () => Promise<void>
}>({
  native: () => ({ locationServiceOn: async () => true, openLocationSettings: async () => {} }),
  browser: () => ({ locationServiceOn: async () => true, openLocationSettings: async () => {} }),
})
