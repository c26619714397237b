import { backIsTaken } from './pageStack'

const pressable = ['button', 'checkbox', 'radio', 'switch', 'tab'].map((role) => `[role="${role}"]`)

/** The kit's cells, boxes and tabs take the focus, but know taps alone. */
function press(target: EventTarget | null) {
  if (!(target instanceof HTMLElement) || !target.matches(pressable.join())) return false
  if (target.matches('button, a, input')) return false
  target.click()
  return true
}

/** Whoever has a keyboard and no finger or mouse can use everything as well. */
export function serveKeyboard() {
  const serve = (event: KeyboardEvent) => {
    const { key, target, isComposing } = event
    // While Chinese is typed, the keys belong to the input method.
    if (isComposing) return
    const served = key === 'Escape' ? backIsTaken() : /^( |Enter)$/.test(key) && press(target)
    if (!served) return
    event.preventDefault()
    event.stopPropagation()
  }
  addEventListener('keydown', serve, { capture: true })
}

/** What had the focus before something covered it gets it back; a text field would call up the phone's keyboard. */
export function holdFocus() {
  const held = document.activeElement
  return () => {
    if (held instanceof HTMLElement && !held.matches('body, input, textarea'))
      held.focus({ preventScroll: true })
  }
}
