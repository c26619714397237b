import type { FastifyRequest } from 'fastify'
import { type Feature, loggedIn, textsOf } from '../core/platform'
import { ok, Refusal } from '../core/reply'
import { isCollected, setCollected } from '../data/collects'

const kinds = ['product', 'buyingLeads', 'laborDemand', 'laborSupply']

/** Serves users' favourites: products, buying leads and labour posts. */
export const collects: Feature = (platform) => {
  const set = (collected: boolean) => (request: FastifyRequest) => {
    const { userId } = loggedIn(request)
    const { serviceId = '', serviceType = '' } = textsOf(request)
    if (!serviceId || !kinds.includes(serviceType)) throw new Refusal('收藏内容不存在')
    setCollected({ userId, serviceId, serviceType }, collected)
    return ok(collected)
  }
  platform.post('/portal/api/app/tJyztCollect', set(true))
  platform.get('/portal/api/app/tJyztCollect/cancelCollection', set(false))
  platform.get('/portal/api/app/tJyztCollect/isCollect', (request) =>
    ok(isCollected(loggedIn(request).userId, textsOf(request).serviceId ?? '')),
  )
}
