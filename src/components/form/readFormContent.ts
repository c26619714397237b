const controlSelector = [
  'input, textarea, [aria-checked], [aria-pressed], [contenteditable=true], img, video',
  // Picker fields show their value as text.
  '.van-field__control--custom button',
].join()

/**
 * Returns a form's content as a string, to detect changes. It is read from the form's controls, so no form has to list
 * its fields.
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
