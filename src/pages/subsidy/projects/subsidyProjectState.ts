import type { SubsidyProject } from '@/api/money/subsidyCalls'
import { stateLook, type StateTable } from '@/components/cards/stateLook'

const openCode = '0'

export const projectStates: StateTable = {
  [openCode]: stateLook('进行中'),
  1: stateLook('已结束'),
  2: stateLook('未开始'),
}

export const projectState = ({ sjzt }: Pick<SubsidyProject, 'sjzt'>) =>
  projectStates[String(sjzt ?? '')] ?? { text: '-', tone: 'good' as const }

/** Whether the user has applied already. The server sends the flag as a number or as a string. */
export const hasApplied = ({ applyFlag }: Pick<SubsidyProject, 'applyFlag'>) =>
  !!applyFlag && applyFlag !== '0'

/** Returns why the user can't declare for a project; undefined if nothing prevents it. */
export function closedReason(project: Pick<SubsidyProject, 'sjzt' | 'applyFlag'>) {
  if (String(project.sjzt ?? '') !== openCode)
    return `此项目${projectState(project).text},不能申报！`
  return hasApplied(project) ? '您已申请该补贴项目，请前往我的补贴中查看！' : undefined
}
