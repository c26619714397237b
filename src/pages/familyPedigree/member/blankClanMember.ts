import type { ClanMember } from '@/api/village/pedigreeCalls'

/** Returns a new member with default values. All fields are sent to the server, even empty ones. */
export const createBlankMember = (familyId: string): ClanMember => ({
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
