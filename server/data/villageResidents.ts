import { people } from '../core/people'
import { samples } from './samples'
import { isCadreOf, villages } from './villagesSamples'

/** One resident for each sample account. They all live in villages that have joined the platform. */
export const villageResidents = samples('resident', people.length, (some) => {
  const person = people[some.index]!
  const village = villages.find(({ dictCode }) => dictCode === person.district)!
  return {
    id: some.id,
    userId: person.userId,
    villageId: village.id,
    name: person.realName,
    phone: person.phone,
    address: person.address,
    cardPhotoList: ['/images/papers/portrait.svg', '/images/papers/emblem.svg'],
    personPhotoList: isCadreOf(person, village) ? some.photos('people/cadre') : [],
  }
})
