import { reactive } from 'vue'
import { getDictTreeList, getTreeList } from '@/api/base'
import { useDictionary } from '@/components/useDictionary'
import type { CardWords } from './projectCard'

/** The dictionaries of project cards. Until they are here, the cards have no tags. */
export const useCardWords = (): CardWords =>
  reactive({
    varieties: useDictionary(() => getTreeList({ parentId: '', dictType: '品种' })),
    states: useDictionary(() => getDictTreeList('竞价项目状态')),
  })
