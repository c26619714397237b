import DOMPurify from 'dompurify'

const rules = {
  USE_PROFILES: { html: true },
  FORBID_TAGS: ['style', 'form', 'fieldset', 'input', 'button', 'select', 'textarea'],
  ADD_FORBID_CONTENTS: ['button', 'select', 'textarea'],
  ADD_ATTR: ['playsinline'],
}

/**
 * The app and its kit know their own parts by class and role, and engines offer an element by its id as a part of
 * `window`: a text that used them could bar the way back.
 */
const strangers = { FORBID_ATTR: ['class', 'role'], SANITIZE_NAMED_PROPS: true }

/** Markup from outside: nothing in what is left runs, asks for input or styles what lies around it. */
export const cleanHtml = (html: string) =>
  DOMPurify.sanitize(html, { ...rules, ...strangers, RETURN_DOM_FRAGMENT: true }) ??
  new DocumentFragment()

export const cleanHtmlText = (html: string) => DOMPurify.sanitize(html, rules)
