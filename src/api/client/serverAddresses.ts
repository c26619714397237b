import { settings } from '@/settings'
import { useUserStore } from '@/store/useUserStore'

const serverUrl = settings.baseUrl

const getLogin = () => useUserStore().company_auth_info

/** Mainly URLs of the platform's server, fixed when the app is built, and data of the current login. */
export const appConfig = {
  title: 'Fenvale',
  baseUrl: { dev: serverUrl },
  requestUrl: { default: serverUrl } as Record<string, string>,
  /** To open a stored file, append its name to one of these three URLs. */
  PicturePreviewAddress: `${serverUrl}/portal/api/mh/file/download?fileName=`,
  PdfPreviewAddress: `${serverUrl}/portal/api/mh/file/getShowPdf?fileName=`,
  PreviewAddress: `${serverUrl}/portal/api/mh/file/showFile/`,
  Picturevaurl: `${serverUrl}/base/api/captchaLetterCode`,
  PagingConfiguration: { pageSizeOpts: [10, 20, 30, 50], pageSize: 10, pageNo: 1 },
  xzqh: () => getLogin().district ?? '',
  loginUserId: () => getLogin().userId ?? '',
  loginUserName: () => getLogin().realName ?? '',
}

/** Returns the `Authorization` header with the login token; its value is empty if logged out. */
export function getAuthorizationHeader() {
  const { type = '', token = '' } = getLogin()
  return { Authorization: `${type} ${token}`.trim() }
}
