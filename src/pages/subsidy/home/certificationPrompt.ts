import type { CertificationState } from '@/api/people/currentEntity'

/**
 * Returns why the user can't open a page that requires a certification: as a toast while the certification is under
 * review, otherwise as a question that offers to open the certification. Undefined if the user is certified.
 */
export function getCertificationPrompt(
  certification: CertificationState,
): { toastText: string } | { question: string } | undefined {
  if (certification === 'passed') return undefined
  if (certification === 'waiting') return { toastText: '审核中，请先等待认证通过！' }
  return { question: `${certification === 'refused' ? '认证驳回' : '暂未认证'}，请先去认证通过！` }
}
