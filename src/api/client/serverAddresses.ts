import { settings } from '@/settings'
import { useUserStore } from '@/store/useUserStore'

const base = settings.baseAddress

const auth = () => useUserStore().company_auth_info

/** Addresses of the platform's server, fixed when the app is built. */
export const appConfig = {
  title: 'Fenvale',
  baseUrl: { dev: base },
  requestUrl: { default: base } as Record<string, string>,
  /** A stored file name is appended to each of these three. */
  PicturePreviewAddress: `${base}/portal/api/mh/file/download?fileName=`,
  PdfPreviewAddress: `${base}/portal/api/mh/file/getShowPdf?fileName=`,
  PreviewAddress: `${base}/portal/api/mh/file/showFile/`,
  Picturevaurl: `${base}/base/api/captchaLetterCode`,
  PagingConfiguration: { pageSizeOpts: [10, 20, 30, 50], pageSize: 10, pageNo: 1 },
  xzqh: () => auth().district ?? '',
  loginUserId: () => auth().userId ?? '',
  loginUserName: () => auth().realName ?? '',
}

/** Returns the login as a request header, without a token if logged out. */
export function authorization() {
  const { type = '', token = '' } = auth()
  return { Authorization: `${type} ${token}`.trim() }
}
