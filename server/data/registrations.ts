import { type OwnEntity, people, type Person } from '../core/people'
import { dictEntry, dictionary } from './dictionaries'
import { entityTypeOf } from './entities'
import { regionPath } from './regionsSamples'
import { pick, seededRandom } from './seededRandom'

/** Data with which an entity was certified. The account's own list of entities contains the same objects. */
export interface Registration extends OwnEntity {
  userId: string
  /** Type: an id of the dictionary "经营主体类型", or that of a village organisation. */
  xz: string
  /** Codes of the dictionary "所属行业", and tags, each as a JSON list. */
  sshy: string
  tag: string
  xzqh: string
  addr: string
  /** The person's identity card: number and photos of its two sides. */
  sfzhm: string
  sfzzm: string
  sfzfm: string
  /** The licence: code, representative, capital, founding date, scope and photo. */
  yyzz: string
  fddbr: string
  zczb: string
  createdate: string
  jyfw: string
  yyzzzp: string
  /** Contact and bank account. */
  lxr: string
  lxdh: string
  kfyh: string
  yhzh: string
}

const getCountyCode = (person: Person) => person.district.slice(0, 6)
const randomDigits = (count: number, ...keys: (string | number)[]) =>
  String(Math.floor(10 ** count * seededRandom(...keys))).padStart(count, '0')

/** Returns the data on a person's identity card. */
export function identityCard(person: Person) {
  const { userId, realName, district, address } = person
  const birthDate = `${1965 + Math.floor(30 * seededRandom('born', userId))}0${1 + Math.floor(9 * seededRandom('month', userId))}1`
  return {
    name:
      realName ||
      pick([...'田禾谷麦苗乔桑柳温程'], 'surname', userId) + pick(['春来', '大有', '小暑'], userId),
    number: getCountyCode(person) + birthDate + randomDigits(5, 'card', userId),
    address:
      address ||
      regionPath(district)
        .map(({ name }) => name)
        .join(''),
  }
}

/** Converts a date as printed on a licence, "2018年03月18日", to the API's format, "2018-03-18". */
export const parseFoundingDate = (printed: string) => printed.match(/\d+/g)?.join('-') ?? ''

/** Returns the data on the licence of a person's business. Each business has its own licence. */
export function licence(person: Person, business: number, name?: string) {
  const card = identityCard(person)
  const key = `${person.userId} ${business}`
  return {
    name: name ?? card.name + pick(['家庭农场', '种植专业合作社', '茶业有限公司'], key),
    representative: card.name,
    code: `91${getCountyCode(person)}MA${randomDigits(8, 'licence', key)}`,
    founded: `20${15 + Math.floor(8 * seededRandom('founded', key))}年03月18日`,
    capital: pick(['50.00万元', '200.00万元', '500.00万元'], 'capital', key),
    address: card.address,
    scope: '谷物、蔬菜、水果的种植、初加工和销售；农业机械作业服务；农业技术推广。',
  }
}

function createRegistration(person: Person, entity: OwnEntity, index: number): Registration {
  const card = identityCard(person)
  const isPerson = entity.name === person.realName
  const licenceData = licence(person, index, entity.name)
  const [farming] = dictionary('所属行业')
  return Object.assign(entity, {
    userId: person.userId,
    xz: dictEntry('经营主体类型', isPerson ? '自然人' : entityTypeOf(entity.name)).id,
    sshy: JSON.stringify([farming!.children[0]!.children[0]!.dictCode, farming!.dictCode]),
    tag: JSON.stringify(['绿色种植', '产地直供']),
    xzqh: `${getCountyCode(person)}00000000`,
    addr: isPerson ? card.address : licenceData.address,
    sfzhm: card.number,
    sfzzm: 'papers/portrait.svg',
    sfzfm: 'papers/emblem.svg',
    yyzz: isPerson ? '' : licenceData.code,
    fddbr: isPerson ? '' : card.name,
    zczb: isPerson ? '' : String(parseFloat(licenceData.capital)),
    createdate: isPerson ? '' : licenceData.founded,
    jyfw: isPerson ? '' : licenceData.scope,
    yyzzzp: isPerson ? '' : 'papers/licence.svg',
    lxr: card.name,
    lxdh: person.phone,
    kfyh: index ? '' : '云禾农村商业银行萱浦支行',
    yhzh: index ? '' : `6230${randomDigits(12, 'account', person.userId)}`,
  })
}

export const registrations: Registration[] = people.flatMap((person) =>
  person.entities.map((entity, index) => createRegistration(person, entity, index)),
)
