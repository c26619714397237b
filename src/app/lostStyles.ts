import { untilItComes } from '@/utils/untilItComes'

/** A weak line may lose the style sheet of the start: without it nobody could use the app until he opened it anew. */
export async function fetchLostStyles() {
  const link = document.querySelector<HTMLLinkElement>('link[rel=stylesheet]')
  if (link && !stylesAreThere()) await untilItComes(() => fetchAgain(link))
}

/** Browsers keep an empty sheet in place of a lost one: what it should say tells them apart. */
const stylesAreThere = () =>
  !!getComputedStyle(document.documentElement).getPropertyValue('--primary')

const fetchAgain = (lost: HTMLLinkElement) =>
  new Promise((resolve, reject) => {
    const link = lost.cloneNode() as HTMLLinkElement
    link.onload = resolve
    link.onerror = () => reject(new Error(`${link.href} did not come`))
    lost.after(link)
  })
