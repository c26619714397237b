import { onMounted, reactive } from 'vue'
import { getDictTreeList, getTreeList } from '@/api/base'
import type { CardWords } from './projectCard'

/** The dictionaries of project cards. Until they are here, the cards have no tags. */
export function useCardWords() {
  const words = reactive<CardWords>({ varieties: [], states: [] })
  onMounted(() => {
    getTreeList({ parentId: '', dictType: '品种' }).then(
      ({ data }) => (words.varieties = data ?? []),
      console.warn,
    )
    getDictTreeList('竞价项目状态').then(({ data }) => (words.states = data), console.warn)
  })
  return words
}
