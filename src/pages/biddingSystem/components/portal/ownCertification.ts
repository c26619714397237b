import type { UserProfile } from '@/api/certification'
import type { StateTable } from '@/components/cards/states'

/** How far the certification of the user's entity is. */
export const certificationStates: StateTable = {
  0: { text: '认证审核中', tone: 'waiting' },
  1: { text: '认证通过', tone: 'good' },
  2: { text: '认证不通过，请重新认证', tone: 'bad' },
  3: { text: '未认证', tone: 'over' },
}

/** Somebody without an entity comes without a state: he is not certified, and nobody reviews him. */
export const certificationOf = (profile: UserProfile | undefined) =>
  profile && (profile.shzt || '3')

/** Where "认证信息" leads, and what it says first. */
export function certificationStep(profile: UserProfile | undefined) {
  const state = Number(certificationOf(profile))
  const type = profile?.jyztDto?.xzText === '自然人' ? 1 : 2
  if (state === 0) return { message: '用户实名认证审核中！' }
  if (state === 2) return { message: '用户实名认证审核未通过，请重新提交认证！', begins: true }
  return state === 3 ? { begins: true } : { type }
}
