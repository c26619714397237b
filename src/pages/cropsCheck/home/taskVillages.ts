import type { CropCheckRegion } from '@/api/survey/cropsCheckCalls'
import { storage } from '@/device/storage'

const storageKey = 'bindAreaList'

/** Returns the villages of the task chosen last in the task list. A new plot must belong to one of them. */
export const getTaskVillages = () => storage.get<CropCheckRegion[]>(storageKey) ?? []
export const storeTaskVillages = (villages: CropCheckRegion[]) => storage.set(storageKey, villages)

/** Returns a region's name without its parent regions. */
export const getShortRegionName = (regionName: string) => regionName.split('/').at(-1) ?? ''
