import type { StateTable } from '@/components/cards/stateLook'

export const checked: StateTable = {
  0: { text: '待核查', tone: 'waiting' },
  1: { text: '已核查', tone: 'good' },
}

export const audits: StateTable = {
  1: { text: '审核通过', tone: 'good' },
  2: { text: '已驳回', tone: 'waiting' },
}

/** Only towns and villages tell how far their audit is. */
const audited: Record<number, string | undefined> = { 4: '镇级', 5: '村级' }

export function regionState({ level, status }: { level: number; status: number }) {
  const name = audited[level]
  if (!name) return undefined
  return Number(status) === 0
    ? { text: `${name}未审核`, tone: 'waiting' as const }
    : { text: `${name}已审核`, tone: 'good' as const }
}
