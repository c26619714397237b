import { settings } from '@/settings'

const platform = () => new URL(settings.baseAddress || '/', location.href)

const trustedHosts = () => settings.trustedHosts ?? [platform().host]

/**
 * Where a link leads; the platform's own may leave out its host. Web pages alone: any other kind of
 * address could run its script as if it were the app's.
 */
export function webAddress(written = '') {
  // As people type it. A browser finds the way from http to https, but not back.
  const link = written.trim().replace(/^www\./i, 'http://$&')
  if (!link || !URL.canParse(link, platform())) return undefined
  const { protocol, href } = new URL(link, platform())
  return /^https?:$/.test(protocol) ? href : undefined
}

/** Whether the platform serves it: a page of its own, or what somebody has uploaded there. */
export function isFromPlatform(address: string) {
  const { protocol, host, hostname } = new URL(address)
  if (protocol === 'https:') return trustedHosts().includes(host)
  // An app that itself comes over plain http is in development, with its pages on the same machine.
  return location.protocol === 'http:' && hostname === location.hostname
}

/** The path as servers read it: they decode it, and pass over parameters, empty steps and steps back. */
function servedPath(address: string) {
  const steps = new URL(address).pathname
    // One by one: an escape that can't be decoded must not hide the others.
    .replace(/%[0-7][\da-f]/gi, decodeURIComponent)
    .replace(/[;?#][^/]*/g, '')
    .replace(/\/+/g, '/')
  return new URL(steps, address).pathname
}

/** What the platform's file services hand out: it may be a web page that anybody has written. */
export const isUpload = (address: string) =>
  isFromPlatform(address) && /\/api\/(mh\/)?file\//i.test(servedPath(address))

/** A page of the platform's own: it may know who is logged in. */
export const isTrusted = (address: string) => isFromPlatform(address) && !isUpload(address)

/** Whose a page is that isn't the platform's own; nothing for those that are. */
export function strangerAt(address: string) {
  if (isTrusted(address)) return undefined
  return isUpload(address) ? '用户上传的文件' : new URL(address).host
}

/**
 * The app's own page, with its query, that an address of its web build leads to: people pass on such addresses from
 * their browser or from a code on goods.
 */
export function routeIn(address: string) {
  const { host, pathname, hash } = new URL(address)
  const build = new URL(settings.publicTraceAddress, location.href)
  const isOurs = host === build.host && pathname.replace(/index\.html$/, '') === build.pathname
  return isOurs ? hash.slice(1) : ''
}

/** Whether the app itself comes from there: its storage, and so the login, would lie open. */
export const isBesideApp = (address: string) => new URL(address).origin === location.origin
