import { computed } from 'vue'
import { choicesOf } from '@/components/form/choice'
import { useDictionaries } from '@/components/form/useDictionaries'
import WoodIcon from '~icons/tabler/axe'
import NannyIcon from '~icons/tabler/baby-carriage'
import PickIcon from '~icons/tabler/basket'
import BuildIcon from '~icons/tabler/crane'
import AllIcon from '~icons/tabler/dots'
import PaintIcon from '~icons/tabler/paint'
import RaiseIcon from '~icons/tabler/pig'
import PlantIcon from '~icons/tabler/plant-2'
import LabourIcon from '~icons/tabler/shovel'
import WallIcon from '~icons/tabler/wall'

/** Most common kinds of work, with their codes and ids from the dictionary, and an entry for all kinds. */
export const commonWorkTypes = [
  { label: '普工', dictCode: '1', id: '1855793256785256449', icon: LabourIcon, tone: 'active' },
  { label: '木工', dictCode: '2', id: '1855793320635146242', icon: WoodIcon, tone: 'waiting' },
  { label: '建筑工', dictCode: '3', id: '1855793379103744001', icon: BuildIcon, tone: 'bad' },
  { label: '泥瓦工', dictCode: '5', id: '1855793486851219458', icon: WallIcon, tone: 'waiting' },
  { label: '油漆工', dictCode: '6', id: '1855793566010318850', icon: PaintIcon, tone: 'active' },
  { label: '种植工', dictCode: '7', id: '1855793627746279425', icon: PlantIcon, tone: 'good' },
  { label: '养殖工', dictCode: '8', id: '1855793672965070849', icon: RaiseIcon, tone: 'bad' },
  { label: '采摘工', dictCode: '10', id: '1855793909460901890', icon: PickIcon, tone: 'good' },
  { label: '保姆', dictCode: '13', id: '1855794065568702466', icon: NannyIcon, tone: 'active' },
  { label: '不限', dictCode: '', id: 'all', icon: AllIcon, tone: 'over' },
] as const

export interface WorkType {
  label: string
  dictCode: string
}

/** Returns the kinds of work for a filter menu. Until the dictionary has loaded, they include only the initial kind. */
export function useWorkTypes(initialType?: WorkType) {
  const { choicesOf: getDictionaryChoices } = useDictionaries(['劳务供需工种'])
  return computed(() => {
    const allTypes = getDictionaryChoices('劳务供需工种')
    return allTypes.length || !initialType?.dictCode ? allTypes : choicesOf([initialType])
  })
}
