import { addResourceRoutes } from '../core/addResourceRoutes'
import type { Platform } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { findDealCertificate } from '../data/dealCertificates'
import { isWithinRegion } from '../data/regionsSamples'
import { notices } from '../data/tradesNotices'
import { createPeriodFilter, createTimeComparator } from './publicationSearch'

type SampleNotice = (typeof notices)[number]
const timeOf = ({ fbsj }: SampleNotice) => fbsj

/** Returns up to three related notices: of the same project, then of the same type and kind of property. */
function findRelatedNotices(notice: SampleNotice) {
  const projectNotices = notices.filter(({ glid }) => glid === notice.glid)
  const similarNotices = notices.filter(
    ({ varietyId, gglx }) => varietyId === notice.varietyId && gglx === notice.gglx,
  )
  return [...new Set([...projectNotices, ...similarNotices])]
    .filter(({ id }) => id !== notice.id)
    .slice(0, 3)
    .map(({ id, ggmc }) => ({ id, ggmc }))
}

/** Serves the trading centre's notices of projects and deals, and certificates for verification. */
export function addPublicationRoutes(platform: Platform) {
  const path = '/portal/api/tJyglGgxx'
  addResourceRoutes<SampleNotice>(platform, {
    rows: notices,
    list: {
      path: `${path}/app/appList`,
      exactFilters: ['gglx', 'fbzt'],
      customFilters: {
        search: ({ ggmc }, text) => ggmc.includes(text),
        xzqh: ({ xzqh }, region) => isWithinRegion(xzqh, region),
        twolx: ({ varietyId }, variety) => varietyId === variety,
        // Here `lx` is the trading mode: 1 bidding, 2 listed price.
        lx: ({ lzjyfs }, tradingMode) => (lzjyfs === '1') === (tradingMode === '1'),
        ...createPeriodFilter(timeOf),
      },
      sort: createTimeComparator(timeOf, ({ orderRole }) => orderRole === '1'),
    },
    detail: [
      {
        path: `${path}/mh/getJszbByid`,
        idParam: 'ggid',
        convertOutput: (notice) => ({ ...notice, xgList: findRelatedNotices(notice) }),
      },
      `${path}/:id`,
    ],
  })

  platform.get<{ Params: { number: string } }>(
    '/portal/api/mh/tJyglJzs/getJzsId/:number',
    ({ params }) => {
      const certificate = findDealCertificate(
        Buffer.from(params.number, 'base64').toString('latin1'),
      )
      if (!certificate) throw new RequestError('该编号的交易鉴证书不存在')
      return ok(certificate)
    },
  )
}
