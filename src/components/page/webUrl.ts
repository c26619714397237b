import { settings } from '@/settings'

const platformUrl = () => new URL(settings.baseAddress || '/', location.href)

const trustedHosts = () => settings.trustedHosts ?? [platformUrl().host]

/**
 * Returns the full URL of a link; the platform's own links may omit the host. Only http and https are allowed: with
 * other URLs, a link could run a script with the app's permissions.
 */
export function webUrl(rawLink = '') {
  // Users often omit the scheme. With http, a browser is redirected to https if necessary, but not the other way round.
  const link = rawLink.trim().replace(/^www\./i, 'http://$&')
  if (!link || !URL.canParse(link, platformUrl())) return undefined
  const { protocol, href } = new URL(link, platformUrl())
  return /^https?:$/.test(protocol) ? href : undefined
}

/** Whether the platform serves this URL: either one of its own pages or a user's upload. */
export function isFromPlatform(address: string) {
  const { protocol, host, hostname } = new URL(address)
  if (protocol === 'https:') return trustedHosts().includes(host)
  // An app that is itself loaded over http is in development, with the platform's pages on the same machine.
  return location.protocol === 'http:' && hostname === location.hostname
}

/** Returns the path as servers read it: decoded, and without parameters, empty segments and "..". */
function servedPath(address: string) {
  const decodedPath = new URL(address).pathname
    // Decodes each escape separately, so that an invalid one doesn't hide the others.
    .replace(/%[0-7][\da-f]/gi, decodeURIComponent)
    .replace(/[;?#][^/]*/g, '')
    .replace(/\/+/g, '/')
  return new URL(decodedPath, address).pathname
}

/** Whether the URL is a file from the platform's file services: it may be a web page written by any user. */
export const isUpload = (address: string) =>
  isFromPlatform(address) && /\/api\/(mh\/)?file\//i.test(servedPath(address))

/** Whether the URL is one of the platform's own pages, which may know the user's login. */
export const isTrusted = (address: string) => isFromPlatform(address) && !isUpload(address)

/** Returns the source of a web page that isn't the platform's own; undefined for the platform's pages. */
export function untrustedSource(address: string) {
  if (isTrusted(address)) return undefined
  return isUpload(address) ? '用户上传的文件' : new URL(address).host
}

/**
 * Returns the app's route and query from a URL of its web build; empty for any other URL. Users share such URLs from
 * their browser, or scan them from a QR code on goods.
 */
export function routeIn(address: string) {
  const { host, pathname, hash } = new URL(address)
  const webBuildUrl = new URL(settings.publicTraceAddress, location.href)
  const isOurs =
    host === webBuildUrl.host && pathname.replace(/index\.html$/, '') === webBuildUrl.pathname
  return isOurs ? hash.slice(1) : ''
}

/** Whether a page has the app's own origin, so that it could read the app's storage and login. */
export const isSameOrigin = (address: string) => new URL(address).origin === location.origin
