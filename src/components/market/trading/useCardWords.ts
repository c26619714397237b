import { reactive } from 'vue'
import { getDictionary, getDictRows } from '@/api/platform/dictionary'
import { useDictionary } from '../../form/useDictionary'
import type { CardWords } from './projectCardTexts'

/** The dictionaries of project cards. Until they are here, the cards have no tags. */
export const useCardWords = (): CardWords =>
  reactive({
    varieties: useDictionary(() => getDictRows({ parentId: '', dictType: '品种' })),
    states: useDictionary(() => getDictionary('竞价项目状态')),
  })
