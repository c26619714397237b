import DOMPurify from 'dompurify'

const rules = {
  USE_PROFILES: { html: true },
  FORBID_TAGS: ['style', 'form', 'fieldset', 'input', 'button', 'select', 'textarea'],
  ADD_FORBID_CONTENTS: ['button', 'select', 'textarea'],
  ADD_ATTR: ['playsinline'],
}

/** Markup from outside: nothing in what is left runs, asks for input or styles what lies around it. */
export const cleanHtml = (html: string) =>
  DOMPurify.sanitize(html, { ...rules, RETURN_DOM_FRAGMENT: true }) ?? new DocumentFragment()

export const cleanHtmlText = (html: string) => DOMPurify.sanitize(html, rules)
