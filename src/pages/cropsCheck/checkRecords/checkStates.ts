import { getStateLook, type StateTable } from '@/components/cards/stateLook'

export const plotCheckStates: StateTable = {
  0: getStateLook('待核查'),
  1: getStateLook('已核查'),
}

export const auditStates: StateTable = {
  1: getStateLook('审核通过'),
  2: getStateLook('已驳回'),
}

/** Labels of the region levels that show an audit state: 4 town, 5 village. */
const auditLevelLabels: Record<number, string | undefined> = { 4: '镇级', 5: '村级' }

export function getRegionAuditState({ level, status }: { level: number; status: number }) {
  const name = auditLevelLabels[level]
  if (!name) return undefined
  return Number(status) === 0
    ? { text: `${name}未审核`, tone: 'waiting' as const }
    : { text: `${name}已审核`, tone: 'good' as const }
}
