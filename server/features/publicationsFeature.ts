import type { Platform } from '../core/platform'
import { ok, Refusal } from '../core/reply'
import { resource } from '../core/resource'
import { dealCertificate } from '../data/dealCertificates'
import { isWithinRegion } from '../data/regionsSamples'
import { notices } from '../data/tradesNotices'
import { byTime, publishedAt } from './publicationSearch'

type SampleNotice = (typeof notices)[number]
const timeOf = ({ fbsj }: SampleNotice) => fbsj

/** Returns related notices: of the same project, then of the same kind of property. */
function relatedTo(notice: SampleNotice) {
  const ofProject = notices.filter(({ glid }) => glid === notice.glid)
  const ofKind = notices.filter(
    ({ varietyId, gglx }) => varietyId === notice.varietyId && gglx === notice.gglx,
  )
  return [...new Set([...ofProject, ...ofKind])]
    .filter(({ id }) => id !== notice.id)
    .slice(0, 3)
    .map(({ id, ggmc }) => ({ id, ggmc }))
}

/** Serves the trading centre's notices of projects and deals, and certificates for verification. */
export function publications(platform: Platform) {
  const path = '/portal/api/tJyglGgxx'
  resource<SampleNotice>(platform, {
    rows: notices,
    list: {
      path: `${path}/app/appList`,
      equals: ['gglx', 'fbzt'],
      where: {
        search: ({ ggmc }, text) => ggmc.includes(text),
        xzqh: ({ xzqh }, region) => isWithinRegion(xzqh, region),
        twolx: ({ varietyId }, variety) => varietyId === variety,
        // Here `lx` is the trading mode: 1 bidding, 2 listed price.
        lx: ({ lzjyfs }, way) => (lzjyfs === '1') === (way === '1'),
        ...publishedAt(timeOf),
      },
      sort: byTime(timeOf, ({ orderRole }) => orderRole === '1'),
    },
    detail: [
      {
        path: `${path}/mh/getJszbByid`,
        key: 'ggid',
        show: (notice) => ({ ...notice, xgList: relatedTo(notice) }),
      },
      `${path}/:id`,
    ],
  })

  platform.get<{ Params: { number: string } }>(
    '/portal/api/mh/tJyglJzs/getJzsId/:number',
    ({ params }) => {
      const certificate = dealCertificate(Buffer.from(params.number, 'base64').toString('latin1'))
      if (!certificate) throw new Refusal('该编号的交易鉴证书不存在')
      return ok(certificate)
    },
  )
}
