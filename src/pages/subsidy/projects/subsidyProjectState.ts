import type { SubsidyProject } from '@/api/money/subsidyCalls'
import { getStateLook, type StateTable } from '@/components/cards/stateLook'

const openStateCode = '0'

export const projectStates: StateTable = {
  [openStateCode]: getStateLook('进行中'),
  1: getStateLook('已结束'),
  2: getStateLook('未开始'),
}

export const getProjectState = ({ sjzt }: Pick<SubsidyProject, 'sjzt'>) =>
  projectStates[String(sjzt ?? '')] ?? { text: '-', tone: 'good' as const }

/** Whether the user has sent a declaration that wasn't rejected. The flag may be the string "0". */
export const hasApplied = ({ applyFlag }: Pick<SubsidyProject, 'applyFlag'>) =>
  !!applyFlag && applyFlag !== '0'

/** Returns a message if the project isn't open or the user has already applied; otherwise undefined. */
export function getClosedReason(project: Pick<SubsidyProject, 'sjzt' | 'applyFlag'>) {
  if (String(project.sjzt ?? '') !== openStateCode)
    return `此项目${getProjectState(project).text},不能申报！`
  return hasApplied(project) ? '您已申请该补贴项目，请前往我的补贴中查看！' : undefined
}
