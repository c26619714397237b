const controlSelector = [
  'input, textarea, [aria-checked], [aria-pressed], [contenteditable=true], img, video',
  // Rows that open a choice show it as text.
  '.van-field__control--custom button',
].join()

/**
 * Returns what a form holds, read from its controls. Whatever the user can change is visible there, so no form needs a
 * list of its own.
 */
export const readFormContent = (form: Element) =>
  [...form.querySelectorAll(controlSelector)]
    .map((control) => {
      if (control instanceof HTMLInputElement || control instanceof HTMLTextAreaElement)
        return control.value
      const state = ['aria-checked', 'aria-pressed', 'src'].map((name) =>
        control.getAttribute(name),
      )
      return state.find((value) => value !== null) ?? control.textContent
    })
    .join('\n')
