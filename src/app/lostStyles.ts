import { loadWithRetry } from '@/utils/loadWithRetry'

/**
 * Loads the app's style sheet again if it failed to load, as on a weak connection. Without it, the app would be
 * unusable until the next start.
 */
export async function fetchLostStyles() {
  const link = document.querySelector<HTMLLinkElement>('link[rel=stylesheet]')
  if (link && !areStylesLoaded()) await loadWithRetry(() => reloadStylesheet(link))
}

/** Checks a variable from the style sheet, because browsers keep an empty sheet in place of one that failed to load. */
const areStylesLoaded = () =>
  !!getComputedStyle(document.documentElement).getPropertyValue('--primary')

const reloadStylesheet = (failedLink: HTMLLinkElement) =>
  new Promise((resolve, reject) => {
    const link = failedLink.cloneNode() as HTMLLinkElement
    link.onload = resolve
    link.onerror = () => reject(new Error(`${link.href} did not come`))
    failedLink.after(link)
  })
