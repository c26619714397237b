import type { ClanMember } from '@/api/village/pedigreeCalls'

/** Returns the full name. Old records may lack either part of it. */
export const getFullName = ({
  lastName,
  firstName,
}: Partial<Pick<ClanMember, 'lastName' | 'firstName'>>) => `${lastName ?? ''}${firstName ?? ''}`

/** Whether a member is recorded as dead. Members without this information count as alive. */
export const isDead = (isAlive: ClanMember['isAlive'] | string | null | undefined) =>
  String(isAlive) === '0'
