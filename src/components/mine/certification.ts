import type { Route } from '@/app/routes'

/** How far the certification of the user's business entity has come, and where it goes on. */
export interface Certification {
  text: string
  colour: string
  /** Without one there is nothing to do but wait. */
  route?: Route
  query?: { type: number }
}

const begin = '/pages/biddingSystem/home/authentication/subject'

const notCertified: Certification = { text: '未认证', colour: '#FFBF1B', route: begin }

const known: Record<string, Certification | undefined> = {
  0: { text: '认证审核中', colour: '#FDA66A' },
  1: {
    text: '认证通过',
    colour: '#1BB03E',
    route: '/pages/businessEntity/my/businessEntityInfo',
    query: { type: 2 },
  },
  2: { text: '已驳回，请重新认证', colour: '#FDA66A', route: begin },
}

export const certificationOf = (shzt = '') => known[shzt] ?? notCertified
