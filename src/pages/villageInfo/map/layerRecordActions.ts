import type { Component } from 'vue'
import EditIcon from '~icons/tabler/edit'
import ViewIcon from '~icons/tabler/eye'
import RemoveIcon from '~icons/tabler/trash'

export type ActionName = 'view' | 'edit' | 'remove'

interface RecordAction {
  name: ActionName
  text: string
  icon: Component
  colour: string
  /** Whether the user must be allowed to edit records. */
  needsRight: boolean
}

const actions: RecordAction[] = [
  { name: 'view', text: '查看', icon: ViewIcon, colour: 'var(--info)', needsRight: false },
  { name: 'edit', text: '编辑', icon: EditIcon, colour: 'var(--warning)', needsRight: true },
  { name: 'remove', text: '删除', icon: RemoveIcon, colour: 'var(--danger)', needsRight: true },
]

/** Returns what the user may do with a record. */
export const recordActions = (mayEdit: boolean) =>
  actions.filter(({ needsRight }) => mayEdit || !needsRight)
