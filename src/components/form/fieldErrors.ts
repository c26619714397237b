import { onMounted, onUnmounted } from 'vue'

const controlSelector = 'input, textarea, button, [role=checkbox], [role=radio], [role=switch]'
const findControl = (field: Element) => field.querySelector<HTMLElement>(controlSelector)
let lastMessageNumber = 0

/** Links the error message that Vant shows below a field to its control, so that screen readers read it. */
function linkErrorMessage(field: Element) {
  const message = field.querySelector('.van-field__error-message')
  const control = findControl(field)
  if (!message) {
    if (control?.ariaInvalid) control.ariaInvalid = null
    control?.removeAttribute('aria-describedby')
    return
  }
  message.id ||= `fault-${++lastMessageNumber}`
  if (control) control.ariaInvalid = 'true'
  control?.setAttribute('aria-describedby', message.id)
}

/** Links each error message of a form to its field, until the component is unmounted. */
export function useLinkedErrors(form: () => Element | undefined) {
  const observer = new MutationObserver(() =>
    form()?.querySelectorAll('.van-field').forEach(linkErrorMessage),
  )
  onMounted(() => {
    const root = form()
    if (root) observer.observe(root, { childList: true, subtree: true })
  })
  onUnmounted(() => observer.disconnect())
}

/** Scrolls to the first invalid field in `form` and focuses it. Vant would take the one that was mounted first. */
export function showFirstError(form: ParentNode = document) {
  const field = form.querySelector('.van-field--error')
  if (!field) return
  linkErrorMessage(field)
  findControl(field)?.focus({ preventScroll: true })
  field.scrollIntoView({ block: 'center' })
}
