import type { ClanMember } from '@/api/village/pedigreeCalls'

/** Old records lack either part of a name. */
export const fullName = ({
  lastName,
  firstName,
}: Partial<Pick<ClanMember, 'lastName' | 'firstName'>>) => `${lastName ?? ''}${firstName ?? ''}`

/** Only who was declared dead is: of many members nobody ever said whether they live. */
export const isDead = (isAlive: ClanMember['isAlive'] | string | null | undefined) =>
  String(isAlive) === '0'
