/** Brings a list's chosen row into the middle of its own scroll area; without one, its top. */
export function showChosen(scroller: HTMLElement | null, behavior: ScrollBehavior = 'smooth') {
  const row = scroller?.querySelector<HTMLElement>('[aria-selected=true]')
  const top = row ? row.offsetTop - (scroller!.clientHeight - row.offsetHeight) / 2 : 0
  scroller?.scrollTo({ top, behavior })
}
