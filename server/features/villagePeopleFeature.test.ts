import { beforeAll, expect, test } from 'vitest'
import { newToken, people, type Person } from '../core/people'
import { createPlatform, type Platform } from '../core/platform'
import { villageCadres } from '../data/villageCadres'
import { villageResidents } from '../data/villageResidents'
import { villages } from '../data/villagesSamples'
import { villagePeople } from './villagePeopleFeature'

const portal = '/portal/api/portals'
const [writer, stranger] = people as [Person, Person]
const official = people.find(({ role }) => role === 'villageOfficial')!
const cadre = villageCadres.find(({ userId }) => userId === official.userId)!
const villageId = villages[0]!.id

let platform: Platform
beforeAll(async () => {
  platform = await createPlatform([villagePeople])
})

async function ask(person: Person, url: string, payload?: object) {
  const reply = await platform.inject({
    url,
    method: payload ? 'POST' : 'GET',
    payload,
    headers: { authorization: `Bearer ${newToken(person)}` },
  })
  return reply.json<{ code: number; data: { records: { id: string; leftMessage: string }[] } }>()
}

test('a letter belongs to its writer and its cadre, whoever asks in whose name', async () => {
  const letter = { name: '小满', phone: '13800000001', leaderId: cadre.id, leftMessage: '路灯坏了' }
  await ask(writer, `${portal}/villageMessage`, { ...letter, userId: stranger.userId })
  const read = async (person: Person, whose: string) => {
    const list = `${portal}/villageMessage/getMessageList?villageId=${villageId}&pageNum=1`
    return (await ask(person, `${list}&${whose}`)).data.records[0]
  }
  const found = await read(writer, `userId=${writer.userId}`)
  expect(found?.leftMessage).toBe('路灯坏了')
  expect(await read(official, `leaderId=${cadre.id}`)).toEqual(found)
  expect(await read(stranger, `leaderId=${cadre.id}`)).toBeUndefined()
  expect((await read(stranger, `userId=${writer.userId}`))?.id).not.toBe(found?.id)

  const answer = { id: found?.id, answerMessage: '明天修' }
  expect((await ask(stranger, `${portal}/villageMessage/answerMessage`, answer)).code).toBe(500)
  expect((await ask(official, `${portal}/villageMessage/answerMessage`, answer)).code).toBe(200)
})

test('identity cards are shown to their owner and to the official of his village', async () => {
  const own = villageResidents.find(({ userId }) => userId === official.userId)!
  const elsewhere = villageResidents.find(({ userId }) => userId === writer.userId)!
  const read = async (person: Person, { id }: { id: string }) =>
    (await ask(person, `/portal/api/villageResident/${id}`)).code
  expect(await read(official, own)).toBe(200)
  expect(await read(writer, elsewhere)).toBe(200)
  expect(await read(writer, own)).toBe(500)
  expect(await read(official, elsewhere)).toBe(500)
})
