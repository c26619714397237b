import { toast } from '@/app/messages'

/** `outlives`: whether the phone had room to store the login. */
export const tellLogin = (outlives: boolean) =>
  outlives
    ? toast('登录成功', { icon: 'success' })
    : toast('登录成功。手机存储空间已满，下次打开时需要重新登录', { duration: 4000 })
