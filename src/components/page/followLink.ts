import { downloadFile } from '@/api/client/downloadFile'
import { toast } from '@/app/messages'
import { navigateTo, openLink } from '@/app/pageStack'
import { otherApps } from '@/device/otherApps'
import { callContact } from './callContact'
import { throttleItemTap, throttleTap } from './throttleTap'
import { isFromPlatform, routeIn, webUrl } from './webUrl'

const documentPattern = /\.(pdf|docx?|xlsx?|pptx?|wps|et|txt|csv|zip|rar|7z)$/i

/**
 * Opens any link that the server sent: a page of the app, a phone number, a document or a web page. The platform's own
 * web pages open inside the app. Many others don't allow that, so they open in the system's browser.
 */
export function followLink(link: string) {
  const address = webUrl(link)
  if (openLink((address && routeIn(address)) || link.trim().replace(/^#/, ''))) return
  const number = /^tel:(.+)/i.exec(link.trim())?.[1]
  if (number) callContact(number)
  else if (!address) showOpenError()
  else if (!isFromPlatform(address)) openInBrowser(address)
  else if (documentPattern.test(new URL(address).pathname)) download(address)
  else void navigateTo('/pages/webview/webview', { url: address })
}

const download = throttleItemTap(downloadFile)
/** Shows a web page in the system's browser. */
export const openInBrowser = throttleTap((address: string) =>
  otherApps.open(address).catch(showOpenError),
)

function showOpenError() {
  toast('这个链接打不开')
}
