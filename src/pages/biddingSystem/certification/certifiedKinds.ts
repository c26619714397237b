/** Kinds of entities to certify, as the certification pages receive them in `type`. */
export const personType = '1'
export const enterpriseType = '2'
/** A village's own economic organisation. It is certified like an enterprise, but the user can't choose its nature. */
export const villageOrganisationType = '3'

export const getCertificationTitle = (type?: string) =>
  type === personType ? '个人认证' : '企业认证'
