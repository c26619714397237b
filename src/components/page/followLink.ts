import { downloadFile } from '@/api/client/downloadFile'
import { toast } from '@/app/messages'
import { navigateTo, openLink } from '@/app/pageStack'
import { otherApps } from '@/device/otherApps'
import { callContact } from './callContact'
import { throttleItemTap, throttleTap } from './throttleTap'
import { getAppRoute, isFromPlatform, toWebUrl } from './webUrl'

const documentPattern = /\.(pdf|docx?|xlsx?|pptx?|wps|et|txt|csv|zip|rar|7z)$/i

/**
 * Opens a link from the server: a page of the app, a phone number, a document or a web page. Web pages from the
 * platform open inside the app. All others open in the system's browser, because many of them don't allow embedding.
 */
export function followLink(link: string) {
  const url = toWebUrl(link)
  if (openLink((url && getAppRoute(url)) || link.trim().replace(/^#/, ''))) return
  const number = /^tel:(.+)/i.exec(link.trim())?.[1]
  if (number) callContact(number)
  else if (!url) showOpenError()
  else if (!isFromPlatform(url)) openInBrowser(url)
  else if (documentPattern.test(new URL(url).pathname)) download(url)
  else void navigateTo('/pages/webview/webview', { url })
}

const download = throttleItemTap(downloadFile)
/** Shows a web page in the system's browser. */
export const openInBrowser = throttleTap((url: string) => otherApps.open(url).catch(showOpenError))

function showOpenError() {
  toast('这个链接打不开')
}
