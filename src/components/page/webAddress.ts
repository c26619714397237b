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

/** A page of the platform, to be shown in the app. */
export function isTrusted(address: string) {
  const { protocol, host, hostname } = new URL(address)
  if (protocol === 'https:') return trustedHosts().includes(host)
  // An app that itself comes over plain http is in development, with its pages on the same machine.
  return location.protocol === 'http:' && hostname === location.hostname
}

/** Whether the app itself comes from there: its storage, and so the login, would lie open. */
export const isBesideApp = (address: string) => new URL(address).origin === location.origin
