import type { FastifyRequest } from 'fastify'
import { canEditEntity } from '../core/addEntityRegisterRoutes'
import { answerList } from '../core/listing'
import { type Feature, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { dictionary } from '../data/dictionaries'
import { entities } from '../data/entities'
import { getAdditions, isVideo, positionOnHomepage, writeHomepage } from '../data/entityHomepages'
import { isWithinRegion, regionPath } from '../data/regionsSamples'
import { type Registration, registrations } from '../data/registrations'
import { pick, seededRandom } from '../data/seededRandom'

/** Returns the requested entity. Throws unless the user may manage it. */
function findManagedEntity(request: FastifyRequest) {
  const { businessId } = readParams(request)
  const registration = registrations.find(({ id }) => id === businessId)
  if (!registration) throw new RequestError('经营主体不存在')
  if (!canEditEntity(requireUser(request), businessId))
    throw new RequestError('您没有权限查看该经营主体')
  return { registration, page: entities.find(({ id }) => id === businessId) }
}

/** Only a certified entity has a homepage. */
function findManagedHomepage(request: FastifyRequest) {
  const { registration, page } = findManagedEntity(request)
  if (!page) throw new RequestError('经营主体通过认证后才有主页')
  return { registration, page }
}

const userTag = ({ id }: Registration) => pick(dictionary('用户标签'), 'tag', id).dictCode

const overview = (registration: Registration) => ({
  id: registration.id,
  businessName: registration.name,
  code: registration.yyzz,
  businessType: registration.xz,
  contacts: registration.lxr,
  contactPhone: registration.lxdh,
  claimTime: `2024-0${1 + Math.floor(9 * seededRandom('claimed', registration.id))}-12 09:30:00`,
  codeText: regionPath(registration.xzqh)
    .map(({ name }) => name)
    .join(''),
})

/** Serves owners their entity's summary, logo and homepage, and administrators the list of all entities. */
export const entityOwners: Feature = (platform) => {
  platform.get('/portal/api/mh/tJyglJyzt/myBusinessHomepage', (request) => {
    const { registration, page } = findManagedEntity(request)
    return ok({
      businessHead: page?.image ?? '',
      businessName: registration.name,
      typeId: registration.xz,
      contact: registration.lxr,
      phone: registration.lxdh,
      shzt: registration.shzt,
    })
  })

  platform.get('/portal/api/mh/tJyglJyzt/editBusinessHead', (request) => {
    const { url } = readParams(request)
    if (!url) throw new RequestError('请选择图片')
    findManagedHomepage(request).page.image = url
    return ok()
  })

  platform.get('/portal/api/mh/tJyglJyzt/businessHomepage', (request) => {
    const { registration, page } = findManagedHomepage(request)
    const additions = getAdditions(page)
    return ok({
      ...additions,
      businessId: page.id,
      contacts: registration.lxr,
      phoneNumber: registration.lxdh,
      address: page.addr,
      ...positionOnHomepage(page),
      pictureVOList: additions.listPicture.map((photoUrl) => ({
        photoUrl,
        type: isVideo(photoUrl) ? 'video' : 'photo',
      })),
    })
  })

  platform.put('/portal/api/mh/tJyglJyzt/editHomepageInfo', (request) => {
    const { registration, page } = findManagedHomepage(request)
    const requestParams = readParams(request)
    const text = (field: string) => requestParams[field] ?? ''
    if (!text('contacts') || !text('phoneNumber'))
      throw new RequestError('联系人和联系电话不能为空', 206)
    const { listPicture } = request.body as { listPicture?: unknown }
    Object.assign(registration, { lxr: text('contacts'), lxdh: text('phoneNumber') })
    page.contact = text('phoneNumber')
    writeHomepage(page, {
      wechatAccount: text('wechatAccount'),
      shortIntroduce: text('shortIntroduce'),
      listPicture: Array.isArray(listPicture) ? listPicture.map(String) : [],
      address: text('address'),
      jd: text('jd'),
      wd: text('wd'),
    })
    return ok()
  })

  platform.get('/portal/api/app/mh/tJyglJyzt/getLinkmanAndPhoneById', (request) => {
    const { lxr, lxdh } = findManagedEntity(request).registration
    return ok({ lxr, lxdh })
  })

  platform.get('/portal/api/mh/tJyglJyzt/businessExpertPage', (request) => {
    const person = requireUser(request)
    if (person.role !== 'administrator') throw new RequestError('您没有权限查看全部经营主体')
    const list = {
      customFilters: {
        keyWord: ({ name }: Registration, text: string) => name.includes(text),
        identity: (row: Registration, tag: string) => userTag(row) === tag,
        businessType: ({ xz }: Registration, type: string) => xz === type,
        code: ({ xzqh }: Registration, code: string) => isWithinRegion(xzqh, code),
      },
      replyFormat: 'records' as const,
    }
    return ok(answerList(registrations, list, readParams(request), person, overview))
  })
}
