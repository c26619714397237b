import { nextTick, onUnmounted, type Ref, watch } from 'vue'
import { backIsTaken } from './pageStack'

const pressable = ['button', 'checkbox', 'radio', 'switch', 'tab'].map((role) => `[role="${role}"]`)

/** Clicks the focused Vant cell, checkbox or tab: these take the focus but don't react to keys. */
function press(target: EventTarget | null) {
  if (!(target instanceof HTMLElement) || !target.matches(pressable.join())) return false
  if (target.matches('button, a, input')) return false
  target.click()
  return true
}

const stops =
  ':is(button, a[href], input, textarea, select, [tabindex="0"]):not(:disabled, [tabindex="-1"])'

/** Vant doesn't mark its popups as dialogs, but puts an overlay before the modal ones. */
const modals = '[role="dialog"][aria-modal="true"], .van-overlay + .van-popup'

/** Keeps the focus inside the open dialog or popup on Tab. */
function stayInside({ shiftKey }: KeyboardEvent) {
  const focused = document.activeElement
  const box = focused?.closest(modals)
  if (!box) return false
  const inside = [...box.querySelectorAll<HTMLElement>(stops)].filter((stop) =>
    stop.checkVisibility(),
  )
  const [edge, next] = shiftKey ? [inside[0], inside.at(-1)] : [inside.at(-1), inside[0]]
  const leaves = !edge || focused === edge || (shiftKey && focused === box)
  if (leaves) next?.focus()
  return leaves
}

function isServed(event: KeyboardEvent) {
  if (event.key === 'Escape') return backIsTaken()
  if (event.key === 'Tab') return stayInside(event)
  return /^( |Enter)$/.test(event.key) && press(event.target)
}

/**
 * Safari ends the composition before the keydown event of the Enter that accepted the word; only its `keyCode` still
 * shows it.
 */
const isComposing = (event: KeyboardEvent) => event.isComposing || event.keyCode === 229

/**
 * Makes the app usable by keyboard alone. While the user composes Chinese text in a field, key events belong to the
 * input method and don't reach the page, so it never takes half a word for a whole one.
 */
export function serveKeyboard() {
  const serve = (event: KeyboardEvent) => {
    if (isComposing(event)) {
      if ((event.target as Element).matches('input, textarea')) event.stopPropagation()
    } else if (isServed(event)) {
      event.preventDefault()
      event.stopPropagation()
    }
  }
  addEventListener('keydown', serve, { capture: true })
}

/**
 * Last focused element outside of any dialog. When several sheets open one after another, only the first one took the
 * focus from the page.
 */
let onPage: Element | null = null

/**
 * Returns a function that restores the focus to the element that has it now. Text fields are skipped: the phone's
 * keyboard would open.
 */
export function holdFocus() {
  const held = document.activeElement
  if (!held?.closest('[role="dialog"]')) onPage = held
  return () => {
    // In a tab bar, focuses the current tab, not the one focused before, so that screen readers announce the right one.
    const tab = held?.closest('nav')?.querySelector('[aria-current="page"]')
    const next = held?.isConnected ? (tab ?? held) : onPage
    if (next instanceof HTMLElement && !next.matches('body, input, textarea'))
      next.focus({ preventScroll: true })
  }
}

/** Restores the focus whenever the layer that covered the page has closed. */
export function useHeldFocus(covers: Readonly<Ref<boolean>>) {
  let giveBack: (() => void) | undefined
  const end = () => {
    giveBack?.()
    giveBack = undefined
  }
  watch(
    covers,
    (now) => {
      if (now) giveBack = holdFocus()
      else void nextTick(end)
    },
    { immediate: true, flush: 'sync' },
  )
  onUnmounted(end)
}
