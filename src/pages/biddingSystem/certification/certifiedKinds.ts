/** Who is certified, as the pages of the certification pass it on: a text, or a number where a link gives it. */
export const person = '1'
export const enterprise = '2'
/** A village's own economic organisation: it takes the same way as an enterprise. */
export const villageOrganisation = '3'

export const titleOf = (type?: string) => (type === person ? '个人认证' : '企业认证')
