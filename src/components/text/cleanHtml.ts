import DOMPurify from 'dompurify'

const sanitizerOptions = {
  USE_PROFILES: { html: true },
  FORBID_TAGS: ['style', 'form', 'fieldset', 'input', 'button', 'select', 'textarea'],
  ADD_FORBID_CONTENTS: ['button', 'select', 'textarea'],
  ADD_ATTR: ['playsinline'],
}

/**
 * The app and Vant find their own elements by class and role, and browsers expose elements with an id on `window`. A
 * text using such names could break back navigation.
 */
const isolationOptions = { FORBID_ATTR: ['class', 'role'], SANITIZE_NAMED_PROPS: true }

/** Sanitizes markup from outside: nothing that is left can run scripts, ask for input or style the rest of the page. */
export const cleanHtml = (html: string) =>
  DOMPurify.sanitize(html, {
    ...sanitizerOptions,
    ...isolationOptions,
    RETURN_DOM_FRAGMENT: true,
  }) ?? new DocumentFragment()

export const cleanHtmlText = (html: string) => DOMPurify.sanitize(html, sanitizerOptions)
