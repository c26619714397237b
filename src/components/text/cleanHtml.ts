import DOMPurify from 'dompurify'

const sanitizerOptions = {
  USE_PROFILES: { html: true },
  FORBID_TAGS: ['style', 'form', 'fieldset', 'input', 'button', 'select', 'textarea'],
  ADD_FORBID_CONTENTS: ['button', 'select', 'textarea'],
  ADD_ATTR: ['playsinline'],
}

/**
 * The app and Vant find their own elements by class and role, and browsers expose elements with an id on `window`. If a
 * text used the same names, it could break back navigation, for example.
 */
const isolationOptions = { FORBID_ATTR: ['class', 'role'], SANITIZE_NAMED_PROPS: true }

/** Sanitizes HTML for display. The result can't run scripts, contain form fields or style the rest of the page. */
export const cleanHtml = (html: string) =>
  DOMPurify.sanitize(html, {
    ...sanitizerOptions,
    ...isolationOptions,
    RETURN_DOM_FRAGMENT: true,
  }) ?? new DocumentFragment()

/** Sanitizes HTML for storing, and returns it as a string. Keeps classes, roles and ids. */
export const cleanHtmlText = (html: string) => DOMPurify.sanitize(html, sanitizerOptions)
