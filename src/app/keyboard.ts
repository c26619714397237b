import { nextTick, onUnmounted, type Ref, watch } from 'vue'
import { backIsTaken } from './pageStack'

const pressable = ['button', 'checkbox', 'radio', 'switch', 'tab'].map((role) => `[role="${role}"]`)

/** The kit's cells, boxes and tabs take the focus, but react to taps alone. */
function press(target: EventTarget | null) {
  if (!(target instanceof HTMLElement) || !target.matches(pressable.join())) return false
  if (target.matches('button, a, input')) return false
  target.click()
  return true
}

const stops =
  ':is(button, a[href], input, textarea, select, [tabindex="0"]):not(:disabled, [tabindex="-1"])'

/** The kit doesn't mark its popups as dialogs, but puts an overlay before those that take over the page. */
const modals = '[role="dialog"][aria-modal="true"], .van-overlay + .van-popup'

/** Tab stays inside whatever has taken over the page. */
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
 * Safari ends the composition before it reports the Enter that accepted the word: only the key's code still tells.
 */
const isComposing = (event: KeyboardEvent) => event.isComposing || event.keyCode === 229

/**
 * Makes everything usable by keyboard alone. While Chinese is being composed in a field, the keys belong to the input
 * method: no page hears them, so none takes half a word for a whole one.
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

/** What had the focus on the page itself: of several sheets that follow each other, only the first one covered it. */
let onPage: Element | null = null

/**
 * Returns a function that gives the focus back to what has it now. Text fields don't get it: the phone's keyboard
 * would open.
 */
export function holdFocus() {
  const held = document.activeElement
  if (!held?.closest('[role="dialog"]')) onPage = held
  return () => {
    // The tab that was left by its bar: what is open now is said, not what was opened then.
    const tab = held?.closest('nav')?.querySelector('[aria-current="page"]')
    const next = held?.isConnected ? (tab ?? held) : onPage
    if (next instanceof HTMLElement && !next.matches('body, input, textarea'))
      next.focus({ preventScroll: true })
  }
}

/** Gives the focus back whenever what covered the page has closed. */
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
