import { toast } from '@/app/messages'

/** `outlives`: whether the login persists after a restart. */
export const showLoginToast = (outlives: boolean) =>
  outlives
    ? toast('登录成功', { icon: 'success' })
    : toast('登录成功。手机没能保存登录状态，下次打开时需要重新登录', { duration: 4000 })
