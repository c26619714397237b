import { toast } from '@/app/messages'
import { otherApps } from '@/device/otherApps'
import { throttleTap } from './throttleTap'

/** Calls a phone number, or shows a toast if that is impossible, for example on a tablet. */
export const callContact = throttleTap((phone: string | null | undefined) => {
  if (!phone) return toast('暂无联系方式')
  otherApps.call(phone).catch(() => toast(`这台设备不能打电话，号码是 ${phone}`))
})
