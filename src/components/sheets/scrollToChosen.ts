/** Scrolls a list so that the chosen row is in the middle, or to the top if no row is chosen. */
export function scrollToChosen(scroller: HTMLElement | null, behavior: ScrollBehavior = 'smooth') {
  const row = scroller?.querySelector<HTMLElement>('[aria-selected=true]')
  const top = row ? row.offsetTop - (scroller!.clientHeight - row.offsetHeight) / 2 : 0
  scroller?.scrollTo({ top, behavior })
}
