import type { FastifyRequest } from 'fastify'
import { canEditEntity } from '../core/addEntityRegisterRoutes'
import { createListData } from '../core/listing'
import { type Feature, readChanges, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { getDictionary } from '../data/dictionaries'
import { entities } from '../data/entities'
import { type EntityCertification, entityCertifications } from '../data/entityCertifications'
import { getAdditions, isVideo, toHomepagePosition, writeHomepage } from '../data/entityHomepages'
import { getRegionPath, isWithinRegion } from '../data/regionsSamples'
import { pick, seededRandom } from '../data/seededRandom'

/** Returns the requested entity. Throws unless the user may manage it. */
function findManagedEntity(request: FastifyRequest) {
  const { businessId } = readParams(request)
  const certification = entityCertifications.find(({ id }) => id === businessId)
  if (!certification) throw new RequestError('经营主体不存在')
  if (!canEditEntity(requireUser(request), businessId))
    throw new RequestError('您没有权限查看该经营主体')
  return { certification, page: entities.find(({ id }) => id === businessId) }
}

/** Returns the requested entity with its homepage. Throws if it isn't certified, because then it has none. */
function findManagedHomepage(request: FastifyRequest) {
  const { certification, page } = findManagedEntity(request)
  if (!page) throw new RequestError('经营主体通过认证后才有主页')
  return { certification, page }
}

const getUserTag = ({ id }: EntityCertification) =>
  pick(getDictionary('用户标签'), 'tag', id).dictCode

const toEntitySummary = (certification: EntityCertification) => ({
  id: certification.id,
  businessName: certification.name,
  code: certification.yyzz,
  businessType: certification.xz,
  contacts: certification.lxr,
  contactPhone: certification.lxdh,
  claimTime: `2024-0${1 + Math.floor(9 * seededRandom('claimed', certification.id))}-12 09:30:00`,
  codeText: getRegionPath(certification.xzqh)
    .map(({ name }) => name)
    .join(''),
})

/** Serves owners their entity's summary, logo and homepage, and administrators the list of all entities. */
export const addEntityOwnerRoutes: Feature = (platform) => {
  platform.get('/portal/api/mh/tJyglJyzt/myBusinessHomepage', (request) => {
    const { certification, page } = findManagedEntity(request)
    return ok({
      businessHead: page?.image ?? '',
      businessName: certification.name,
      typeId: certification.xz,
      contact: certification.lxr,
      phone: certification.lxdh,
      shzt: certification.shzt,
    })
  })

  platform.get('/portal/api/mh/tJyglJyzt/editBusinessHead', (request) => {
    const { url } = readParams(request)
    if (!url) throw new RequestError('请选择图片')
    findManagedHomepage(request).page.image = url
    return ok()
  })

  platform.get('/portal/api/mh/tJyglJyzt/businessHomepage', (request) => {
    const { certification, page } = findManagedHomepage(request)
    const additions = getAdditions(page)
    return ok({
      ...additions,
      businessId: page.id,
      contacts: certification.lxr,
      phoneNumber: certification.lxdh,
      address: page.addr,
      ...toHomepagePosition(page),
      pictureVOList: additions.listPicture.map((photoUrl) => ({
        photoUrl,
        type: isVideo(photoUrl) ? 'video' : 'photo',
      })),
    })
  })

  platform.put('/portal/api/mh/tJyglJyzt/editHomepageInfo', (request) => {
    const { certification, page } = findManagedHomepage(request)
    const { contacts = certification.lxr, phoneNumber = certification.lxdh } = readChanges(
      request,
      ['contacts', 'phoneNumber'],
    )
    if (!contacts || !phoneNumber) throw new RequestError('联系人和联系电话不能为空', 206)
    Object.assign(certification, { lxr: contacts, lxdh: phoneNumber })
    page.contact = phoneNumber
    const { listPicture } = request.body as { listPicture?: string[] | null }
    writeHomepage(page, {
      ...readChanges(request, ['wechatAccount', 'shortIntroduce', 'address', 'jd', 'wd']),
      ...(listPicture !== undefined && { listPicture: listPicture ?? [] }),
    })
    return ok()
  })

  platform.get('/portal/api/app/mh/tJyglJyzt/getLinkmanAndPhoneById', (request) => {
    const { lxr, lxdh } = findManagedEntity(request).certification
    return ok({ lxr, lxdh })
  })

  platform.get('/portal/api/mh/tJyglJyzt/businessExpertPage', (request) => {
    const person = requireUser(request)
    if (person.role !== 'administrator') throw new RequestError('您没有权限查看全部经营主体')
    const listing = {
      customFilters: {
        keyWord: ({ name }: EntityCertification, text: string) => name.includes(text),
        identity: (row: EntityCertification, tag: string) => getUserTag(row) === tag,
        businessType: ({ xz }: EntityCertification, type: string) => xz === type,
        code: ({ xzqh }: EntityCertification, code: string) => isWithinRegion(xzqh, code),
      },
      replyFormat: 'records' as const,
    }
    return ok(
      createListData(entityCertifications, listing, readParams(request), person, toEntitySummary),
    )
  })
}
