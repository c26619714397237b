/** User types as passed between the certification pages: strings, but a number if it comes from a link. */
export const person = '1'
export const enterprise = '2'
/** A village's own economic organisation. It is certified in the same way as an enterprise. */
export const villageOrganisation = '3'

export const titleOf = (type?: string) => (type === person ? '个人认证' : '企业认证')
