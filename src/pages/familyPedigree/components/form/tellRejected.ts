import type { ApiReply } from '@/api/request'
import { laterToast } from '@/app/messages'

/** Texts that the platform's checks reject can be mended; this says more than the reason alone, told before. */
export function tellRejected({ code, msg }: Pick<ApiReply, 'code' | 'msg'>) {
  if (code === 206) laterToast.toast(`${msg},请修改后提交`)
}
