import { gcj02ToWgs84, wgs84ToGcj02 } from '../../src/utils/coordinates'
import { getFileType } from '../../src/utils/fileType'
import { people } from '../core/people'
import { entities, type SampleEntity } from './entities'
import { identityCard, licence, type Registration, registrations } from './registrations'

/** Returns the registration of an entity whose owner has no sample account. Administrators see its data, too. */
function createRegistration({ id, jyztmc, jyztlx, addr, regionCode, ...entity }: SampleEntity) {
  const { representative, contact } = entity
  const owner = {
    ...people[0]!,
    userId: id,
    realName: representative,
    phone: contact,
    district: regionCode,
    address: addr,
  }
  const card = identityCard(owner)
  const licenceData = licence(owner, 0, jyztmc)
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
  } satisfies Registration
}

const isRegistered = ({ id }: SampleEntity) => registrations.some((known) => known.id === id)
registrations.push(...entities.filter((entity) => !isRegistered(entity)).map(createRegistration))

/** Fields that an owner adds to the homepage of an entity. */
interface Additions {
  wechatAccount: string
  shortIntroduce: string
  /** Photos, or one video. */
  listPicture: string[]
}

export const isVideo = (address: string) => getFileType(address) === 'video'

const savedAdditions = new Map<string, Additions>()

export const getAdditions = ({ id, jyztmc, addr, image }: SampleEntity): Additions =>
  savedAdditions.get(id) ?? {
    wechatAccount: '',
    shortIntroduce: `${jyztmc}位于${addr}，从种到收都有记录，欢迎上门看货。`,
    listPicture: image ? [image] : [],
  }

/**
 * Converts a position from the directory's WGS-84 to the homepage's GCJ-02, so that both show a farm at the same place.
 */
export function positionOnHomepage({ jd, wd }: Pick<SampleEntity, 'jd' | 'wd'>) {
  const [lon, lat] = wgs84ToGcj02(jd, wd)
  return { jd: lon.toFixed(6), wd: lat.toFixed(6) }
}

export function writeHomepage(
  entity: SampleEntity,
  { jd, wd, address, ...additions }: Additions & { jd: string; wd: string; address: string },
) {
  savedAdditions.set(entity.id, additions)
  entity.addr = address
  if (jd && wd) [entity.jd, entity.wd] = gcj02ToWgs84(Number(jd), Number(wd))
}
