import { reactive } from 'vue'
import { getDictTreeList, getDictRows } from '@/api/platform/systemCalls'
import { useDictionary } from '../../form/useDictionary'
import type { CardWords } from './projectCardTexts'

/** The dictionaries of project cards. Until they are here, the cards have no tags. */
export const useCardWords = (): CardWords =>
  reactive({
    varieties: useDictionary(() => getDictRows({ parentId: '', dictType: '品种' })),
    states: useDictionary(() => getDictTreeList('竞价项目状态')),
  })
