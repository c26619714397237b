import { settings } from '@/settings'

const getPlatformUrl = () => new URL(settings.baseUrl || '/', location.href)

const getTrustedHosts = () => settings.trustedHosts ?? [getPlatformUrl().host]

/**
 * Returns the full URL of a link. Links to the platform's own pages may omit the host. Returns undefined for anything
 * but http and https, because a "javascript:" URL would run with the app's permissions.
 */
export function toWebUrl(rawLink = '') {
  // Users often omit the scheme. Most web servers redirect from http to https if necessary, but not the reverse.
  const link = rawLink.trim().replace(/^www\./i, 'http://$&')
  if (!link || !URL.canParse(link, getPlatformUrl())) return undefined
  const { protocol, href } = new URL(link, getPlatformUrl())
  return /^https?:$/.test(protocol) ? href : undefined
}

/** Whether the platform serves this URL, which can be one of its own pages or a file uploaded by a user. */
export function isFromPlatform(url: string) {
  const { protocol, host, hostname } = new URL(url)
  if (protocol === 'https:') return getTrustedHosts().includes(host)
  // The app itself is loaded over http only in development. The platform's pages are then on the same machine.
  return location.protocol === 'http:' && hostname === location.hostname
}

/** Returns the path as a server interprets it: decoded, and without parameters, empty segments and "..". */
function getServedPath(url: string) {
  const decodedPath = new URL(url).pathname
    // Decodes escapes one by one: decoding the whole path would throw at an invalid one.
    .replace(/%[0-7][\da-f]/gi, decodeURIComponent)
    .replace(/[;?#][^/]*/g, '')
    .replace(/\/+/g, '/')
  return new URL(decodedPath, url).pathname
}

/** Whether the URL is a file uploaded to the platform. It can be a web page written by any user. */
export const isUpload = (url: string) =>
  isFromPlatform(url) && /\/api\/(mh\/)?file\//i.test(getServedPath(url))

/** Whether the URL is one of the platform's own pages, which may receive the user's login token. */
export const isTrusted = (url: string) => isFromPlatform(url) && !isUpload(url)

/** Returns where an untrusted web page comes from, as a text to show; undefined for the platform's own pages. */
export function getUntrustedSource(url: string) {
  if (isTrusted(url)) return undefined
  return isUpload(url) ? '用户上传的文件' : new URL(url).host
}

/**
 * Returns the app's route and query if the URL opens the app's web build; otherwise an empty string. Users share such
 * URLs from their browser, or scan them from the QR code on a product.
 */
export function getAppRoute(url: string) {
  const { host, pathname, hash } = new URL(url)
  const webBuildUrl = new URL(settings.publicTraceUrl, location.href)
  const isWebBuild =
    host === webBuildUrl.host && pathname.replace(/index\.html$/, '') === webBuildUrl.pathname
  return isWebBuild ? hash.slice(1) : ''
}

/** Whether a page has the app's own origin, so that it could read the app's storage and login. */
export const isSameOrigin = (url: string) => new URL(url).origin === location.origin
