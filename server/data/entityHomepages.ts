/*
 * Completes the list of certifications when the module loads, and keeps what owners change on
 * their homepages. Texts and photos are stored in a map in memory, so they are gone after a
 * restart, while address and position are written to the entity itself. Positions are WGS-84 in
 * the entity and GCJ-02 on the pages, so they are converted in both directions.
 */
import { gcj02ToWgs84, wgs84ToGcj02 } from '../../src/utils/coordinates'
import { getFileType } from '../../src/utils/fileType'
import { people } from '../core/people'
import { entities, type SampleEntity } from './entities'
import {
  createIdentityCard,
  createLicence,
  type EntityCertification,
  entityCertifications,
} from './entityCertifications'

/** Returns certification data for an entity without a sample account, because administrators can open it, too. */
function createCertification({ id, jyztmc, jyztlx, addr, regionCode, ...entity }: SampleEntity) {
  const { representative, contact } = entity
  // Poses as a person, because the card and licence functions expect one. The first person only
  // fills the fields that aren't replaced here. The entity's id serves as user id and thereby
  // seeds the draws, so an entity gets the same card and licence numbers each time.
  const owner = {
    ...people[0]!,
    userId: id,
    realName: representative,
    phone: contact,
    district: regionCode,
    address: addr,
  }
  const card = createIdentityCard(owner)
  // Passing the name keeps the licence from making one up.
  const licenceData = createLicence(owner, 0, jyztmc)
  return {
    id,
    name: jyztmc,
    shzt: '1',
    userId: '',
    xz: jyztlx,
    sshy: '["01"]',
    tag: '',
    xzqh: regionCode,
    addr,
    sfzhm: card.number,
    sfzzm: 'papers/portrait.svg',
    sfzfm: 'papers/emblem.svg',
    yyzz: licenceData.code,
    fddbr: representative,
    zczb: String(parseFloat(licenceData.capital)),
    createdate: licenceData.founded,
    jyfw: licenceData.scope,
    yyzzzp: 'papers/licence.svg',
    lxr: representative,
    lxdh: contact,
    kfyh: '',
    yhzh: '',
  } satisfies EntityCertification
}

const isCertified = ({ id }: SampleEntity) =>
  entityCertifications.some((certification) => certification.id === id)
// The filter finishes before anything is pushed, so it checks only the certifications of the
// accounts. Pushing to the existing array lets other modules that import it see the additions.
entityCertifications.push(
  ...entities.filter((entity) => !isCertified(entity)).map(createCertification),
)

/** Data that an owner adds to an entity's homepage. */
interface Additions {
  wechatAccount: string
  shortIntroduce: string
  /** Photos, or one video. */
  listPicture: string[]
}

export const isVideo = (url: string) => getFileType(url) === 'video'

const savedAdditions = new Map<string, Additions>()

/**
 * Until something is saved, the defaults are derived on each call and follow the entity's current
 * name and address.
 */
export const getAdditions = ({ id, jyztmc, addr, image }: SampleEntity): Additions =>
  savedAdditions.get(id) ?? {
    wechatAccount: '',
    shortIntroduce: `${jyztmc}位于${addr}，从种到收都有记录，欢迎上门看货。`,
    listPicture: image ? [image] : [],
  }

/**
 * Converts a position in the directory, WGS-84, to the GCJ-02 of the pages about an entity or a product.
 */
export function toHomepagePosition({ jd, wd }: Pick<SampleEntity, 'jd' | 'wd'>) {
  const [lon, lat] = wgs84ToGcj02(jd, wd)
  // Six decimals as text, so 112.5 becomes "112.500000".
  return { jd: lon.toFixed(6), wd: lat.toFixed(6) }
}

/**
 * Fields that are left out keep their saved or default values, and a missing address keeps the
 * current one.
 */
export function writeHomepage(
  entity: SampleEntity,
  {
    jd,
    wd,
    address = entity.addr,
    ...additions
  }: Partial<Additions & { jd: string; wd: string; address: string }>,
) {
  savedAdditions.set(entity.id, { ...getAdditions(entity), ...additions })
  entity.addr = address
  // The position changes only if both coordinates are filled in, so half a position can't move the
  // entity.
  if (jd && wd) [entity.jd, entity.wd] = gcj02ToWgs84(Number(jd), Number(wd))
}
