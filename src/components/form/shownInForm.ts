const controls = [
  'input, textarea, [aria-checked], [aria-pressed], [contenteditable=true], img, video',
  // Rows that lead to a choice show it in words.
  '.van-field__control--custom button',
].join()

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
