import { nextTick, onUnmounted, type Ref, watch } from 'vue'
import { handleBack } from './pageStack'

const clickableSelectors = ['button', 'checkbox', 'radio', 'switch', 'tab'].map(
  (role) => `[role="${role}"]`,
)

/** Clicks a focused Vant control, such as a cell, since these ignore keys. Returns whether it did. */
function clickTarget(target: EventTarget | null) {
  if (!(target instanceof HTMLElement) || !target.matches(clickableSelectors.join())) return false
  if (target.matches('button, a, input')) return false
  target.click()
  return true
}

const focusableSelector =
  ':is(button, a[href], input, textarea, select, [tabindex="0"]):not(:disabled, [tabindex="-1"])'

/** Vant's modal popups have no `aria-modal`, but follow an overlay. */
const modalSelector = '[role="dialog"][aria-modal="true"], .van-overlay + .van-popup'

/** Handles the Tab key in a modal dialog or popup: keeps the focus inside it. Returns whether it handled the key. */
function trapFocus({ shiftKey }: KeyboardEvent) {
  const focused = document.activeElement
  const container = focused?.closest(modalSelector)
  if (!container) return false
  const focusableElements = [...container.querySelectorAll<HTMLElement>(focusableSelector)].filter(
    (candidate) => candidate.checkVisibility(),
  )
  const [edgeElement, nextElement] = shiftKey
    ? [focusableElements[0], focusableElements.at(-1)]
    : [focusableElements.at(-1), focusableElements[0]]
  const isLeaving = !edgeElement || focused === edgeElement || (shiftKey && focused === container)
  if (isLeaving) nextElement?.focus()
  return isLeaving
}

function handleKey(event: KeyboardEvent) {
  if (event.key === 'Escape') return handleBack()
  if (event.key === 'Tab') return trapFocus(event)
  return /^( |Enter)$/.test(event.key) && clickTarget(event.target)
}

/**
 * Safari ends the composition before the keydown event of the confirming Enter, which only `keyCode` 229 still
 * identifies.
 */
const isComposing = (event: KeyboardEvent) => event.isComposing || event.keyCode === 229

/**
 * Makes the app usable by keyboard alone. While the user composes Chinese text in a field, key events are for the input
 * method and are kept from the page, which would otherwise use the incomplete text.
 */
export function enableKeyboardNavigation() {
  const onKeyDown = (event: KeyboardEvent) => {
    if (isComposing(event)) {
      if ((event.target as Element).matches('input, textarea')) event.stopPropagation()
    } else if (handleKey(event)) {
      event.preventDefault()
      event.stopPropagation()
    }
  }
  addEventListener('keydown', onKeyDown, { capture: true })
}

/**
 * Last focused element outside of any dialog. If several sheets open one after another, only the first one takes the
 * focus from the page.
 */
let lastPageFocus: Element | null = null

/**
 * Returns a function that restores the focus to the element that has it now. Text fields are skipped: the phone's
 * keyboard would open.
 */
export function saveFocus() {
  const savedElement = document.activeElement
  if (!savedElement?.closest('[role="dialog"]')) lastPageFocus = savedElement
  return () => {
    // In a tab bar, focuses the current tab, not the one focused before, so that screen readers announce the right one.
    const tab = savedElement?.closest('nav')?.querySelector('[aria-current="page"]')
    const next = savedElement?.isConnected ? (tab ?? savedElement) : lastPageFocus
    if (next instanceof HTMLElement && !next.matches('body, input, textarea'))
      next.focus({ preventScroll: true })
  }
}

/** Restores the focus whenever the layer that covers the page closes. `isCovering`: whether the layer is open. */
export function useFocusRestore(isCovering: Readonly<Ref<boolean>>) {
  let restoreFocus: (() => void) | undefined
  const restoreOnce = () => {
    restoreFocus?.()
    restoreFocus = undefined
  }
  watch(
    isCovering,
    (isCoveringNow) => {
      if (isCoveringNow) restoreFocus = saveFocus()
      else void nextTick(restoreOnce)
    },
    { immediate: true, flush: 'sync' },
  )
  onUnmounted(restoreOnce)
}
