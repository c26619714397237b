import { toast } from '@/app/messages'
import { otherApps } from '@/device/otherApps'

export function callContact(phone: string | null | undefined) {
  if (phone) void otherApps.call(phone)
  else toast('暂无联系方式')
}
