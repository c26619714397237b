import type { ClanTreeNode, Relative } from '@/api/village/pedigreeCalls'

type Person = Pick<ClanTreeNode, 'level' | 'relation'>

const isSpouse = ({ relation = '' }: Person) => ['妻子', '丈夫'].includes(relation)
const isFirst = ({ level }: Person) => level === '一'

/**
 * Relatives that can be added to a person of the tree. The clan continues through its men, so mothers are added as
 * spouses.
 */
export const relatives: {
  type: Relative
  text: string
  canBeAddedTo: (person: Person) => boolean
}[] = [
  { type: 'father', text: '添加父亲', canBeAddedTo: (one) => isFirst(one) && !isSpouse(one) },
  { type: 'mother', text: '添加母亲', canBeAddedTo: () => false },
  { type: 'spouse', text: '添加配偶', canBeAddedTo: (one) => !isSpouse(one) },
  { type: 'brother', text: '添加兄弟', canBeAddedTo: (one) => !isFirst(one) && !isSpouse(one) },
  { type: 'son', text: '添加儿子', canBeAddedTo: () => true },
  { type: 'daughter', text: '添加女儿', canBeAddedTo: () => true },
]
