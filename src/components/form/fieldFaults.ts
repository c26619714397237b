import { onMounted, onUnmounted } from 'vue'

const controls = 'input, textarea, button, [role=checkbox], [role=radio], [role=switch]'
const controlOf = (field: Element) => field.querySelector<HTMLElement>(controls)
let messages = 0

/** The kit writes what is wrong below a field, where those who listen to the page would not find it. */
function tieMessage(field: Element) {
  const message = field.querySelector('.van-field__error-message')
  const control = controlOf(field)
  if (!message) {
    if (control?.ariaInvalid) control.ariaInvalid = null
    control?.removeAttribute('aria-describedby')
    return
  }
  message.id ||= `fault-${++messages}`
  if (control) control.ariaInvalid = 'true'
  control?.setAttribute('aria-describedby', message.id)
}

/** Ties each message of a form to its field, as long as it stands there. */
export function useTiedFaults(form: () => Element | undefined) {
  const observer = new MutationObserver(() =>
    form()?.querySelectorAll('.van-field').forEach(tieMessage),
  )
  onMounted(() => {
    const root = form()
    if (root) observer.observe(root, { childList: true, subtree: true })
  })
  onUnmounted(() => observer.disconnect())
}

/**
 * Brings the first field that is at fault on the page into view, and the user into it: the kit counts them as
 * they were mounted.
 */
export function showFirstFault(form: ParentNode = document) {
  const field = form.querySelector('.van-field--error')
  if (!field) return
  tieMessage(field)
  controlOf(field)?.focus({ preventScroll: true })
  field.scrollIntoView({ block: 'center' })
}
