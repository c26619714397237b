import type { ClanMember } from '@/api/village/pedigreeCalls'

/** Returns a member without data. Every field is sent to the server, even an empty one. */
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
