import { certified } from '@/api/currentEntity'

/** What stands between a user and his declarations, told by his entity's certification. */
export function gateFor(shzt: string | undefined): { toast: string } | { ask: string } | undefined {
  if (shzt === certified) return undefined
  if (shzt === '0') return { toast: '审核中，请先等待认证通过！' }
  return { ask: `${shzt === '2' ? '认证驳回' : '暂未认证'}，请先去认证通过！` }
}
