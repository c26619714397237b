import type { FastifyRequest } from 'fastify'
import { type Feature, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { isCollected, setCollected } from '../data/collects'

const serviceTypes = ['product', 'buyingLeads', 'laborDemand', 'laborSupply']

/** Lets users add and remove favourites: products, buying leads and labour posts. */
export const addCollectRoutes: Feature = (platform) => {
  const createCollectHandler = (isFavourite: boolean) => (request: FastifyRequest) => {
    const { userId } = requireUser(request)
    const { serviceId = '', serviceType = '' } = readParams(request)
    if (!serviceId || !serviceTypes.includes(serviceType)) throw new RequestError('收藏内容不存在')
    setCollected({ userId, serviceId, serviceType }, isFavourite)
    return ok(isFavourite)
  }
  platform.post('/portal/api/app/tJyztCollect', createCollectHandler(true))
  platform.get('/portal/api/app/tJyztCollect/cancelCollection', createCollectHandler(false))
  platform.get('/portal/api/app/tJyztCollect/isCollect', (request) =>
    ok(isCollected(requireUser(request).userId, readParams(request).serviceId ?? '')),
  )
}
