import type { CheckRegion } from '@/api/survey/cropsCheckCalls'
import { storage } from '@/device/storage'

const key = 'bindAreaList'

/** Villages of the last opened task. Each new plot belongs to one of them. */
export const boundVillages = () => storage.get<CheckRegion[]>(key) ?? []
export const bindVillages = (villages: CheckRegion[]) => storage.set(key, villages)

export const shortRegionName = (regionName: string) => regionName.split('/').at(-1) ?? ''
