import { toast } from '@/app/messages'

/** `isPersisted`: whether the login is stored, so that it survives a restart of the app. */
export const showLoginToast = (isPersisted: boolean) =>
  isPersisted
    ? toast('登录成功', { icon: 'success' })
    : toast('登录成功。手机没能保存登录状态，下次打开时需要重新登录', { duration: 4000 })
