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
  /** Whether only users who may edit the village's records see the action. */
  requiresEditRight: boolean
}

const actions: RecordAction[] = [
  { name: 'view', text: '查看', icon: ViewIcon, colour: 'var(--info)', requiresEditRight: false },
  { name: 'edit', text: '编辑', icon: EditIcon, colour: 'var(--warning)', requiresEditRight: true },
  {
    name: 'remove',
    text: '删除',
    icon: RemoveIcon,
    colour: 'var(--danger)',
    requiresEditRight: true,
  },
]

/** Returns the actions that the user may perform on a record. */
export const getRecordActions = (mayEdit: boolean) =>
  actions.filter(({ requiresEditRight }) => mayEdit || !requiresEditRight)
