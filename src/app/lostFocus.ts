/** Focusable controls. Text fields are left out: the phone's keyboard would open. */
const focusableSelector =
  ':is(button, a[href], [role][tabindex="0"]):not(:disabled, [tabindex="-1"])'
/** Containers that end the search for a neighbour of a removed element. */
const boundarySelector = 'main, main > *, .frame, [role="dialog"]'

const isShown = (element: Element) => element.checkVisibility()
const isAccessible = (element?: Element) => !!element?.isConnected && !element.closest('.covered')
const findClosestControl = (element?: Element) => element?.closest<HTMLElement>(focusableSelector)

/** Position of a removed element: its parent and its previous sibling. */
interface Gap {
  box: Element
  before: Node | null
}

/** Returns the control at or after the gap; otherwise the nearest one before it. */
function findReplacement({ box, before }: Gap, within: Element) {
  const visibleControls = [...within.querySelectorAll<HTMLElement>(focusableSelector)].filter(
    isShown,
  )
  const isAfterGap = (stop: Element) =>
    before?.isConnected
      ? before.compareDocumentPosition(stop) === Node.DOCUMENT_POSITION_FOLLOWING
      : box.compareDocumentPosition(stop) & Node.DOCUMENT_POSITION_FOLLOWING
  return (
    visibleControls.find(isAfterGap) ??
    visibleControls.find((stop) => before?.contains(stop)) ??
    visibleControls.at(-1)
  )
}

function getTopHeading() {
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
export function restoreLostFocus() {
  let lastFocused: Element | undefined
  /** Last focused element outside of any dialog. */
  let lastFocusedOnPage: Element | undefined
  let gap: Gap | undefined
  /** Whether the focused element was inert for a while, as during a request. */
  let wasInert = false
  let timer: ReturnType<typeof setTimeout> | undefined

  function rememberFocus({ target }: Event) {
    lastFocused = target as Element
    if (!lastFocused.closest('[role="dialog"]')) lastFocusedOnPage = lastFocused
    gap = undefined
    wasInert = false
  }

  function findNextTarget() {
    const sheet = lastFocused?.closest('[role="dialog"]')
    if (sheet?.isConnected === false)
      return isAccessible(lastFocusedOnPage)
        ? findClosestControl(lastFocusedOnPage)
        : getTopHeading()
    for (
      let ancestor = gap?.box;
      ancestor && !ancestor.matches(boundarySelector);
      ancestor = ancestor.parentElement!
    ) {
      if (ancestor.closest('[inert]') ?? ancestor.querySelector('[aria-busy="true"]'))
        return undefined
      const next = findReplacement(gap!, ancestor)
      if (next) return next
    }
    // Otherwise every DOM change would repeat the search.
    gap = undefined
    return getTopHeading()
  }

  function restoreFocus() {
    if (!document.activeElement?.matches('body, .covered *')) return
    // An element that still exists was only blurred, as when the phone's keyboard closes.
    const next = isAccessible(lastFocused)
      ? wasInert && findClosestControl(lastFocused)
      : findNextTarget()
    if (next) next.focus({ preventScroll: true })
  }

  addEventListener('focusin', rememberFocus)
  // Safari doesn't focus tapped elements.
  addEventListener('click', rememberFocus, true)
  new MutationObserver((changes) => {
    for (const { type, removedNodes, target, previousSibling } of changes) {
      const lostElement = gap?.box ?? lastFocused
      if (!lostElement) break
      if (type === 'attributes') wasInert ||= target.contains(lostElement)
      else if ([...removedNodes].some((node) => node.contains(lostElement)))
        gap = { box: target as Element, before: previousSibling }
    }
    // Waits one task, since a closing dialog or sheet restores the focus itself.
    clearTimeout(timer)
    timer = setTimeout(restoreFocus)
  }).observe(document.body, { childList: true, subtree: true, attributeFilter: ['inert'] })
}
