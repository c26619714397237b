import type { Snapshot } from '@/api/village/snapshotCalls'
import { formatDateTime } from '@/utils/recordTimes'

type FactGetter = (snapshot: Snapshot) => [label: string, value: string | undefined]

const createPriceFactGetter =
  (label: string, unit: string): FactGetter =>
  ({ productPrice }) => [label, productPrice && productPrice + unit]
const saleFactGetters: FactGetter[] = [
  ({ sellMethod }) => ['销售形式', sellMethod],
  ({ productCount }) => ['产品数量', productCount],
  ({ productPrice, productUnit }) => [
    '产品价格',
    productPrice && productPrice + (productUnit ?? ''),
  ],
]

const factGettersByKind: Partial<Record<string, FactGetter[]>> = {
  主要农产品: saleFactGetters,
  地方特产: saleFactGetters,
  乡村美食: [createPriceFactGetter('美食价格', '元')],
  乡村民宿: [createPriceFactGetter('民宿价格', '元/天')],
  森林草原: [({ forestLength }) => ['林长', forestLength]],
  水库湖河: [({ riverLength }) => ['河长', riverLength]],
  集市作坊: [
    ({ marketStartTime }) => ['赶集开始时间', formatDateTime(marketStartTime)],
    ({ marketEndTime }) => ['赶集结束时间', formatDateTime(marketEndTime)],
  ],
  乡村体验: [({ ruralExperienceType }) => ['乡村体验类型', ruralExperienceType]],
}

/** Returns the facts that depend on the snapshot's kind. Leaves out empty ones. */
export const getKindFacts = (snapshot: Snapshot) =>
  (factGettersByKind[snapshot.clapLowLevel] ?? []).flatMap((getFact) => {
    const [label, value] = getFact(snapshot)
    return value ? [{ label, value }] : []
  })
