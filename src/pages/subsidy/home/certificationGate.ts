import type { Certification } from '@/api/people/currentEntity'

/**
 * Returns why the user can't declare yet: a toast while the certification is under review, or a question that offers to
 * open the certification. Undefined if certified.
 */
export function certificationPrompt(
  certification: Certification,
): { toast: string } | { ask: string } | undefined {
  if (certification === 'passed') return undefined
  if (certification === 'waiting') return { toast: '审核中，请先等待认证通过！' }
  return { ask: `${certification === 'refused' ? '认证驳回' : '暂未认证'}，请先去认证通过！` }
}
