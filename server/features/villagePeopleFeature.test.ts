import { beforeAll, expect, test } from 'vitest'
import { createToken, people, type Person } from '../core/people'
import { createPlatform, type Platform } from '../core/platform'
import { villageCadres } from '../data/villageCadres'
import { villageResidents } from '../data/villageResidents'
import { villages } from '../data/villagesSamples'
import { addVillagePeopleRoutes } from './villagePeopleFeature'

const portalPath = '/portal/api/portals'
const [writer, stranger] = people as [Person, Person]
const official = people.find(({ role }) => role === 'villageOfficial')!
const cadre = villageCadres.find(({ userId }) => userId === official.userId)!
const villageId = villages[0]!.id

let platform: Platform
beforeAll(async () => {
  platform = await createPlatform([addVillagePeopleRoutes])
})

async function sendRequest(person: Person, url: string, payload?: object) {
  const reply = await platform.inject({
    url,
    method: payload ? 'POST' : 'GET',
    payload,
    headers: { authorization: `Bearer ${createToken(person)}` },
  })
  return reply.json<{ code: number; data: { records: { id: string; leftMessage: string }[] } }>()
}

test('only the writer and the addressed cadre can read a letter, even if another user sends their ids', async () => {
  const letter = { name: '小满', phone: '13800000001', leaderId: cadre.id, leftMessage: '路灯坏了' }
  await sendRequest(writer, `${portalPath}/villageMessage`, { ...letter, userId: stranger.userId })
  const loadLetter = async (person: Person, idParam: string) => {
    const list = `${portalPath}/villageMessage/getMessageList?villageId=${villageId}&pageNum=1`
    return (await sendRequest(person, `${list}&${idParam}`)).data.records[0]
  }
  const writerLetter = await loadLetter(writer, `userId=${writer.userId}`)
  expect(writerLetter?.leftMessage).toBe('路灯坏了')
  expect(await loadLetter(official, `leaderId=${cadre.id}`)).toEqual(writerLetter)
  expect(await loadLetter(stranger, `leaderId=${cadre.id}`)).toBeUndefined()
  expect((await loadLetter(stranger, `userId=${writer.userId}`))?.id).not.toBe(writerLetter?.id)

  const answer = { id: writerLetter?.id, answerMessage: '明天修' }
  expect(
    (await sendRequest(stranger, `${portalPath}/villageMessage/answerMessage`, answer)).code,
  ).toBe(500)
  expect(
    (await sendRequest(official, `${portalPath}/villageMessage/answerMessage`, answer)).code,
  ).toBe(200)
})

test('a resident record is visible only to the resident and the official of the village', async () => {
  const officialResident = villageResidents.find(({ userId }) => userId === official.userId)!
  const otherResident = villageResidents.find(({ userId }) => userId === writer.userId)!
  const loadResident = async (person: Person, { id }: { id: string }) =>
    (await sendRequest(person, `/portal/api/villageResident/${id}`)).code
  expect(await loadResident(official, officialResident)).toBe(200)
  expect(await loadResident(writer, otherResident)).toBe(200)
  expect(await loadResident(writer, officialResident)).toBe(500)
  expect(await loadResident(official, otherResident)).toBe(500)
})
