/** A name that stands apart from its value needs no colon; some of those that are given have one. */
export const withoutColon = (label = '') => label.replace(/\s*[:：]$/, '')
