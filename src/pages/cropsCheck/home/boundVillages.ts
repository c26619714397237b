import type { CheckRegion } from '@/api/survey/cropsCheckCalls'
import { storage } from '@/device/storage'

const key = 'bindAreaList'

/** The villages of the task that was opened last: a new plot belongs to one of them. */
export const boundVillages = () => storage.get<CheckRegion[]>(key) ?? []
export const bindVillages = (villages: CheckRegion[]) => storage.set(key, villages)

export const ownName = (regionName: string) => regionName.split('/').at(-1) ?? ''
