import { createHmac, randomBytes } from 'node:crypto'
import { createId } from './reply'

/** A business entity, as stored in its owner's account. */
export interface OwnEntity {
  id: string
  name: string
  /** "0" under review, "1" passed, "2" rejected. */
  shzt: string
}

export interface Person {
  userId: string
  phone: string
  password: string
  realName: string
  nickname: string
  /** URL of the avatar. If empty, the app shows its default one. */
  headImg: string
  /** Region code of the person's village. */
  district: string
  address: string
  /** The first one is the person's default entity. */
  entities: OwnEntity[]
  role?: 'villageOfficial' | 'cropChecker' | 'administrator'
  /** The user's tags and identity: the fields of the app's `UserLabels`. */
  labels: Record<string, string | undefined>
}

const samplePassword = '12345678'

type PersonData = Partial<Person> & Pick<Person, 'phone' | 'password'>

const createPerson = (personData: PersonData): Person => ({
  userId: createId(),
  realName: '',
  nickname: `用户${personData.phone.slice(-4)}`,
  headImg: '',
  district: '43010800600600',
  address: '',
  entities: [],
  labels: {},
  ...personData,
})

/** Sample accounts. They cover all roles, and all states of a certification. */
export const people: Person[] = (
  [
    { realName: '田小满', nickname: '小满' },
    {
      realName: '禾春生',
      nickname: '春生家的稻田',
      entities: [{ id: '1760000000000000002', name: '禾春生', shzt: '1' }],
    },
    {
      realName: '谷立秋',
      nickname: '青禾合作社',
      entities: [
        { id: '1760000000000000003', name: '青禾溪谷种植专业合作社', shzt: '1' },
        { id: '1760000000000000013', name: '萱浦谷家家庭农场', shzt: '1' },
      ],
    },
    {
      realName: '麦芒种',
      nickname: '芒种',
      entities: [{ id: '1760000000000000004', name: '麦浪坡家庭农场', shzt: '0' }],
    },
    {
      realName: '苗谷雨',
      nickname: '谷雨',
      entities: [{ id: '1760000000000000005', name: '谷雨果蔬专业合作社', shzt: '2' }],
    },
    {
      realName: '乔治平',
      nickname: '乔支书',
      role: 'villageOfficial',
      // The village with the most sample records.
      district: '43010400500300',
      address: '云禾省岚浦市漪邑县楸渡乡枫坪村',
    },
    { realName: '程量田', nickname: '量田的小程', role: 'cropChecker' },
    { realName: '管清和', nickname: '平台管理员', role: 'administrator' },
  ] satisfies Partial<Person>[]
).map((personData, index) =>
  createPerson({
    userId: `175000000000000000${index + 1}`,
    phone: `1380000000${index + 1}`,
    password: samplePassword,
    address: '云禾省岚浦市霖渚县萱浦乡栎垸村',
    ...personData,
  }),
)

export const personByPhone = (phone: string) => people.find((person) => person.phone === phone)

export function createAccount(phone: string, password: string) {
  const person = createPerson({ phone, password })
  people.push(person)
  return person
}

const cleanupCallbacks: ((person: Person) => void)[] = []

/** Registers a function that cleans up when an account is cancelled. */
export const onAccountCancelled = (cleanUp: (person: Person) => void) =>
  cleanupCallbacks.push(cleanUp)

export function cancelAccount(person: Person) {
  for (const cleanUp of cleanupCallbacks) cleanUp(person)
  people.splice(people.indexOf(person), 1)
}

const revokedTokens = new Set<string>()

const sign = (text: string, { password }: Person) =>
  createHmac('sha256', password).update(text).digest('hex')

/**
 * Creates a login token. The server checks its signature instead of storing it, so the sample users stay logged in when
 * the server restarts during development. The signature depends on the password, so a new password invalidates the
 * token.
 */
export function createToken(person: Person) {
  const tokenBody = `${person.userId}.${randomBytes(8).toString('hex')}`
  return `${tokenBody}.${sign(tokenBody, person)}`
}

export const revokeToken = (token: string) => revokedTokens.add(token)

export function personByToken(token = '') {
  const [userId, nonce, signature] = token.split('.')
  const person = people.find((person) => person.userId === userId)
  const isValid = person && signature === sign(`${userId}.${nonce}`, person)
  return isValid && !revokedTokens.has(token) ? person : undefined
}
