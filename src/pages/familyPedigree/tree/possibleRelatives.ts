import type { ClanTreeNode, Relative } from '@/api/village/pedigreeCalls'

type Person = Pick<ClanTreeNode, 'level' | 'relation'>

const isSpouse = ({ relation = '' }: Person) => ['妻子', '丈夫'].includes(relation)
const isFirstGeneration = ({ level }: Person) => level === '一'

/**
 * Relatives that have a button in a person's popup. The mother's button is always disabled, because she can only be
 * added as the father's spouse.
 */
export const relatives: {
  type: Relative
  text: string
  canBeAddedTo: (person: Person) => boolean
}[] = [
  {
    type: 'father',
    text: '添加父亲',
    canBeAddedTo: (person) => isFirstGeneration(person) && !isSpouse(person),
  },
  { type: 'mother', text: '添加母亲', canBeAddedTo: () => false },
  { type: 'spouse', text: '添加配偶', canBeAddedTo: (person) => !isSpouse(person) },
  {
    type: 'brother',
    text: '添加兄弟',
    canBeAddedTo: (person) => !isFirstGeneration(person) && !isSpouse(person),
  },
  { type: 'son', text: '添加儿子', canBeAddedTo: () => true },
  { type: 'daughter', text: '添加女儿', canBeAddedTo: () => true },
]
