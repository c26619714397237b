import { type OwnEntity, people, type Person } from '../core/people'
import { findDictEntry, getDictionary } from './dictionaries'
import { entityTypeOf } from './entities'
import { getRegionPath } from './regionsSamples'
import { pick, seededRandom } from './seededRandom'

/** Data for the certification of an entity. If the owner has an account, its `entities` contain the same object. */
export interface EntityCertification extends OwnEntity {
  userId: string
  /** Type: the id of an entry in the dictionary "经营主体类型", or the fixed id for a village's economic organisation. */
  xz: string
  /** Codes from the dictionary "所属行业", and tags, each as a JSON list. */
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
export function createIdentityCard(person: Person) {
  const { userId, realName, district, address } = person
  const birthDate = `${1965 + Math.floor(30 * seededRandom('born', userId))}0${1 + Math.floor(9 * seededRandom('month', userId))}1`
  return {
    name:
      realName ||
      pick([...'田禾谷麦苗乔桑柳温程'], 'surname', userId) + pick(['春来', '大有', '小暑'], userId),
    number: getCountyCode(person) + birthDate + randomDigits(5, 'card', userId),
    address:
      address ||
      getRegionPath(district)
        .map(({ name }) => name)
        .join(''),
  }
}

/** Converts a date as printed on a licence, "2018年03月18日", to the API's format, "2018-03-18". */
export const parseFoundingDate = (printedDate: string) => printedDate.match(/\d+/g)?.join('-') ?? ''

/** Returns the data on the licence of a person's business. Each business has its own licence. */
export function createLicence(person: Person, businessIndex: number, name?: string) {
  const card = createIdentityCard(person)
  const key = `${person.userId} ${businessIndex}`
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

function createCertification(
  person: Person,
  entity: OwnEntity,
  index: number,
): EntityCertification {
  const card = createIdentityCard(person)
  const isPerson = entity.name === person.realName
  const licenceData = createLicence(person, index, entity.name)
  const [farmingEntry] = getDictionary('所属行业')
  return Object.assign(entity, {
    userId: person.userId,
    xz: findDictEntry('经营主体类型', isPerson ? '自然人' : entityTypeOf(entity.name)).id,
    sshy: JSON.stringify([
      farmingEntry!.children[0]!.children[0]!.dictCode,
      farmingEntry!.dictCode,
    ]),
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

export const entityCertifications: EntityCertification[] = people.flatMap((person) =>
  person.entities.map((entity, index) => createCertification(person, entity, index)),
)
