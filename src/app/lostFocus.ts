/** Focusable controls. Text fields are left out: the phone's keyboard would open. */
const focusableSelector =
  ':is(button, a[href], [role][tabindex="0"]):not(:disabled, [tabindex="-1"])'
/** Containers at which the search for a control near a removed element ends. */
const boundarySelector = 'main, main > *, .frame, [role="dialog"]'

const isVisible = (element: Element) => element.checkVisibility()
const isAccessible = (element?: Element) => !!element?.isConnected && !element.closest('.covered')
const findClosestControl = (element?: Element) => element?.closest<HTMLElement>(focusableSelector)

/** Position of a removed element: its parent and its previous sibling. */
interface Gap {
  parent: Element
  previousSibling: Node | null
}

/** Returns the first control after the removed element; otherwise one before it. */
function findReplacement({ parent, previousSibling }: Gap, container: Element) {
  const visibleControls = [...container.querySelectorAll<HTMLElement>(focusableSelector)].filter(
    isVisible,
  )
  const isAfterGap = (control: Element) =>
    previousSibling?.isConnected
      ? previousSibling.compareDocumentPosition(control) === Node.DOCUMENT_POSITION_FOLLOWING
      : parent.compareDocumentPosition(control) & Node.DOCUMENT_POSITION_FOLLOWING
  return (
    visibleControls.find(isAfterGap) ??
    visibleControls.find((control) => previousSibling?.contains(control)) ??
    visibleControls.at(-1)
  )
}

function getTopHeading() {
  const page = [...document.querySelectorAll('main > :not(.covered, [data-moves="out"])')].at(-1)
  const heading = [...(page?.querySelectorAll('h1') ?? [])].find(isVisible)
  if (heading) heading.tabIndex = -1
  return heading
}

/**
 * Keeps the focus where screen reader users expect it. When a page opens, its heading gets the focus and is announced.
 * When the focused element is removed, the control that takes its place gets the focus, as soon as there is one.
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
    const dialog = lastFocused?.closest('[role="dialog"]')
    if (dialog?.isConnected === false)
      return isAccessible(lastFocusedOnPage)
        ? findClosestControl(lastFocusedOnPage)
        : getTopHeading()
    for (
      let ancestor = gap?.parent;
      ancestor && !ancestor.matches(boundarySelector);
      ancestor = ancestor.parentElement!
    ) {
      if (ancestor.closest('[inert]') ?? ancestor.querySelector('[aria-busy="true"]'))
        return undefined
      const next = findReplacement(gap!, ancestor)
      if (next) return next
    }
    // Ends the search. Otherwise every DOM change would repeat it.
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
  // Safari doesn't focus tapped buttons.
  addEventListener('click', rememberFocus, true)
  new MutationObserver((changes) => {
    for (const { type, removedNodes, target, previousSibling } of changes) {
      const lostElement = gap?.parent ?? lastFocused
      if (!lostElement) break
      if (type === 'attributes') wasInert ||= target.contains(lostElement)
      else if ([...removedNodes].some((node) => node.contains(lostElement)))
        gap = { parent: target as Element, previousSibling }
    }
    // Waits one task, since a closing dialog or sheet restores the focus itself.
    clearTimeout(timer)
    timer = setTimeout(restoreFocus)
  }).observe(document.body, { childList: true, subtree: true, attributeFilter: ['inert'] })
}
