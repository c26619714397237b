import type { ClanMember } from '@/api/village/pedigreeCalls'

/** A member of whom nothing is known yet: every field goes to the server, the empty ones too. */
export const blankMember = (familyId: string): ClanMember => ({
  familyId,
  lastName: '',
  firstName: '',
  headPicture: '',
  sex: '男',
  generation: '',
  commonName: '',
  nickName: '',
  sort: '',
  birthday: '',
  birthplace: '',
  isAlive: 1,
  deathDay: '',
  deathAge: '',
  deathPlace: '',
  deathPicture: [],
  introduction: '',
  homePlace: '',
  currentPlace: '',
  school: '',
  educational: '',
  company: '',
  position: '',
  relatePicture: [],
})
