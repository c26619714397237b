/** Text fields are left out: the phone's keyboard would open. */
const stops = ':is(button, a[href], [role][tabindex="0"]):not(:disabled, [tabindex="-1"])'
/** Beyond these, a neighbour has nothing to do with what has gone. */
const wholes = 'main, .frame, [role="dialog"]'

const isShown = (element: Element) => element.checkVisibility()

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
  const page = [...document.querySelectorAll('.page:not(.covered, [data-moves="out"])')].at(-1)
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
  let gap: Gap | undefined
  let timer: ReturnType<typeof setTimeout> | undefined

  function heir() {
    const sheet = held?.closest('[role="dialog"]')
    let around = sheet?.isConnected === false ? undefined : gap?.box
    for (; around && !around.matches(wholes); around = around.parentElement ?? undefined) {
      if (around.querySelector('[aria-busy="true"]')) return undefined
      const next = takesPlace(gap!, around)
      if (next) return next
    }
    return headingOnTop()
  }

  function look() {
    const isLost = document.activeElement?.matches('body, .covered *')
    // Who has closed the phone's keyboard is still where he was.
    const isThere = held?.isConnected && !held.closest('.covered')
    if (isLost && !isThere) heir()?.focus({ preventScroll: true })
  }

  addEventListener('focusin', ({ target }) => {
    held = target as Element
    gap = undefined
  })
  new MutationObserver((changes) => {
    for (const { removedNodes, target, previousSibling } of changes) {
      const lost = gap?.box ?? held
      if (lost && [...removedNodes].some((node) => node.contains(lost)))
        gap = { box: target as Element, before: previousSibling }
    }
    // Whatever has closed gives the focus back itself.
    clearTimeout(timer)
    timer = setTimeout(look)
  }).observe(document.body, { childList: true, subtree: true })
}
