/** Text fields are left out: the phone's keyboard would open. */
const stops = ':is(button, a[href], [role][tabindex="0"]):not(:disabled, [tabindex="-1"])'
/** Beyond these, a neighbour has nothing to do with what has gone. */
const wholes = 'main, main > *, .frame, [role="dialog"]'

const isShown = (element: Element) => element.checkVisibility()
const isThere = (element?: Element) => !!element?.isConnected && !element.closest('.covered')
const control = (element?: Element) => element?.closest<HTMLElement>(stops)

/** Where something has vanished: what it lay in, and what stood before it. */
interface Gap {
  box: Element
  before: Node | null
}

/** What stands there by now, or comes next; else what is nearest before it. */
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
 * Whoever listens is where the focus is. A page that opens leaves it behind on the covered one: its heading gets it, and
 * is said. What is deleted or done with takes it along: then what has taken that place gets it, as soon as something has.
 */
export function catchFocus() {
  let held: Element | undefined
  /** What was held before a sheet or a question opened. */
  let onPage: Element | undefined
  let gap: Gap | undefined
  /** What is held could not be used while something was sent. */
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
    // Nothing is left to be searched again at each later change.
    gap = undefined
    return headingOnTop()
  }

  function look() {
    if (!document.activeElement?.matches('body, .covered *')) return
    // Who has closed the phone's keyboard is still where he was.
    const next = isThere(held) ? hasRested && control(held) : heir()
    if (next) next.focus({ preventScroll: true })
  }

  addEventListener('focusin', hold)
  // Safari gives no focus to what is tapped.
  addEventListener('click', hold, true)
  new MutationObserver((changes) => {
    for (const { type, removedNodes, target, previousSibling } of changes) {
      const lost = gap?.box ?? held
      if (!lost) break
      if (type === 'attributes') hasRested ||= target.contains(lost)
      else if ([...removedNodes].some((node) => node.contains(lost)))
        gap = { box: target as Element, before: previousSibling }
    }
    // Whatever has closed gives the focus back itself.
    clearTimeout(timer)
    timer = setTimeout(look)
  }).observe(document.body, { childList: true, subtree: true, attributeFilter: ['inert'] })
}
