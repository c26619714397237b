import type { FastifyRequest } from 'fastify'
import { type Feature, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { isCollected, setCollected } from '../data/collects'

const kinds = ['product', 'buyingLeads', 'laborDemand', 'laborSupply']

/** Serves users' favourites: products, buying leads and labour posts. */
export const collects: Feature = (platform) => {
  const handleCollect = (collected: boolean) => (request: FastifyRequest) => {
    const { userId } = requireUser(request)
    const { serviceId = '', serviceType = '' } = readParams(request)
    if (!serviceId || !kinds.includes(serviceType)) throw new RequestError('收藏内容不存在')
    setCollected({ userId, serviceId, serviceType }, collected)
    return ok(collected)
  }
  platform.post('/portal/api/app/tJyztCollect', handleCollect(true))
  platform.get('/portal/api/app/tJyztCollect/cancelCollection', handleCollect(false))
  platform.get('/portal/api/app/tJyztCollect/isCollect', (request) =>
    ok(isCollected(requireUser(request).userId, readParams(request).serviceId ?? '')),
  )
}
