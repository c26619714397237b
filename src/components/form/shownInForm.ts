const controls =
  'input, textarea, [aria-checked], [aria-pressed], [contenteditable=true], img, video'

/**
 * What a form holds, read off its controls: whatever the user can change shows there, so that no form has
 * to keep a list of its own.
 */
export const shownInForm = (form: Element) =>
  [...form.querySelectorAll(controls)]
    .map((control) => {
      if (control instanceof HTMLInputElement || control instanceof HTMLTextAreaElement)
        return control.value
      const state = ['aria-checked', 'aria-pressed', 'src'].map((name) =>
        control.getAttribute(name),
      )
      return state.find((value) => value !== null) ?? control.textContent
    })
    .join('\n')

/** Brings the first field that is at fault on the page into view: the kit counts them as they were mounted. */
export const showFirstFault = (form: ParentNode = document) =>
  form.querySelector('.van-field--error')?.scrollIntoView({ block: 'center' })
