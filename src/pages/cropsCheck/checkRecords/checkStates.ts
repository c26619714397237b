import { stateLook, type StateTable } from '@/components/cards/stateLook'

export const plotCheckStates: StateTable = {
  0: stateLook('待核查'),
  1: stateLook('已核查'),
}

export const auditStates: StateTable = {
  1: stateLook('审核通过'),
  2: stateLook('已驳回'),
}

/** Only towns and villages show an audit state. */
const auditLevelNames: Record<number, string | undefined> = { 4: '镇级', 5: '村级' }

export function regionState({ level, status }: { level: number; status: number }) {
  const name = auditLevelNames[level]
  if (!name) return undefined
  return Number(status) === 0
    ? { text: `${name}未审核`, tone: 'waiting' as const }
    : { text: `${name}已审核`, tone: 'good' as const }
}
