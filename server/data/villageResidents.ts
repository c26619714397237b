import { people } from '../core/people'
import { createSamples } from './samples'
import { isCadreOf, villages } from './villagesSamples'

/** One resident for each sample account. They all live in villages that have joined the platform. */
export const villageResidents = createSamples('resident', people.length, (sample) => {
  const person = people[sample.index]!
  const village = villages.find(({ dictCode }) => dictCode === person.district)!
  return {
    id: sample.id,
    userId: person.userId,
    villageId: village.id,
    name: person.realName,
    phone: person.phone,
    address: person.address,
    cardPhotoList: ['/images/papers/portrait.svg', '/images/papers/emblem.svg'],
    personPhotoList: isCadreOf(person, village) ? sample.photos('people/cadre') : [],
  }
})
