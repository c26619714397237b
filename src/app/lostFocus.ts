/** Focusable controls. Text fields are left out: the phone's keyboard would open. */
const stops = ':is(button, a[href], [role][tabindex="0"]):not(:disabled, [tabindex="-1"])'
/** Containers that end the search for a neighbour of a removed element. */
const wholes = 'main, main > *, .frame, [role="dialog"]'

const isShown = (element: Element) => element.checkVisibility()
const isThere = (element?: Element) => !!element?.isConnected && !element.closest('.covered')
const control = (element?: Element) => element?.closest<HTMLElement>(stops)

/** Position of a removed element: its parent and its previous sibling. */
interface Gap {
  box: Element
  before: Node | null
}

/** Returns the control that is there now or comes next; otherwise the nearest one before it. */
function takesPlace({ box, before }: Gap, within: Element) {
  const shown = [...within.querySelectorAll<HTMLElement>(stops)].filter(isShown)
  const comesNext = (stop: Element) =>
    before?.isConnected
      ? before.compareDocumentPosition(stop) === Node.DOCUMENT_POSITION_FOLLOWING
      : box.compareDocumentPosition(stop) & Node.DOCUMENT_POSITION_FOLLOWING
  return shown.find(comesNext) ?? shown.find((stop) => before?.contains(stop)) ?? shown.at(-1)
}

function headingOnTop() {
  const page = [...document.querySelectorAll('main > :not(.covered, [data-moves="out"])')].at(-1)
  const heading = [...(page?.querySelectorAll('h1') ?? [])].find(isShown)
  if (heading) heading.tabIndex = -1
  return heading
}

/**
 * Keeps the focus where a screen reader user expects it. When a page opens, its heading gets the focus and is
 * announced. When the focused element is removed, the control that took its place gets the focus, as soon as there is
 * one.
 */
export function catchFocus() {
  let held: Element | undefined
  /** Last focused element outside of any dialog. */
  let onPage: Element | undefined
  let gap: Gap | undefined
  /** Whether the focused element was inert for a while, as during a request. */
  let hasRested = false
  let timer: ReturnType<typeof setTimeout> | undefined

  function hold({ target }: Event) {
    held = target as Element
    if (!held.closest('[role="dialog"]')) onPage = held
    gap = undefined
    hasRested = false
  }

  function heir() {
    const sheet = held?.closest('[role="dialog"]')
    if (sheet?.isConnected === false) return isThere(onPage) ? control(onPage) : headingOnTop()
    for (let around = gap?.box; around && !around.matches(wholes); around = around.parentElement!) {
      if (around.closest('[inert]') ?? around.querySelector('[aria-busy="true"]')) return undefined
      const next = takesPlace(gap!, around)
      if (next) return next
    }
    // Otherwise each later change would repeat the search.
    gap = undefined
    return headingOnTop()
  }

  function look() {
    if (!document.activeElement?.matches('body, .covered *')) return
    // An element that still exists was only blurred, as when the phone's keyboard closes.
    const next = isThere(held) ? hasRested && control(held) : heir()
    if (next) next.focus({ preventScroll: true })
  }

  addEventListener('focusin', hold)
  // Safari doesn't focus tapped elements.
  addEventListener('click', hold, true)
  new MutationObserver((changes) => {
    for (const { type, removedNodes, target, previousSibling } of changes) {
      const lost = gap?.box ?? held
      if (!lost) break
      if (type === 'attributes') hasRested ||= target.contains(lost)
      else if ([...removedNodes].some((node) => node.contains(lost)))
        gap = { box: target as Element, before: previousSibling }
    }
    // Waits one task, since a closing dialog or sheet restores the focus itself.
    clearTimeout(timer)
    timer = setTimeout(look)
  }).observe(document.body, { childList: true, subtree: true, attributeFilter: ['inert'] })
}
