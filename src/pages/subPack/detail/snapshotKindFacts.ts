import type { Snapshot } from '@/api/village/snapshotCalls'
import { clockTime } from '@/utils/recordTimes'

type Telling = (snapshot: Snapshot) => [label: string, value: string | undefined]

const price =
  (label: string, unit: string): Telling =>
  ({ productPrice }) => [label, productPrice && productPrice + unit]
const sale: Telling[] = [
  ({ sellMethod }) => ['销售形式', sellMethod],
  ({ productCount }) => ['产品数量', productCount],
  ({ productPrice, productUnit }) => [
    '产品价格',
    productPrice && productPrice + (productUnit ?? ''),
  ],
]

const tellings: Partial<Record<string, Telling[]>> = {
  主要农产品: sale,
  地方特产: sale,
  乡村美食: [price('美食价格', '元')],
  乡村民宿: [price('民宿价格', '元/天')],
  森林草原: [({ forestLength }) => ['林长', forestLength]],
  水库湖河: [({ riverLength }) => ['河长', riverLength]],
  集市作坊: [
    ({ marketStartTime }) => ['赶集开始时间', clockTime(marketStartTime)],
    ({ marketEndTime }) => ['赶集结束时间', clockTime(marketEndTime)],
  ],
  乡村体验: [({ ruralExperienceType }) => ['乡村体验类型', ruralExperienceType]],
}

/** Returns the data that only this kind of snapshot has. Unknown values are left out. */
export const kindFacts = (snapshot: Snapshot) =>
  (tellings[snapshot.clapLowLevel] ?? []).flatMap((tell) => {
    const [label, value] = tell(snapshot)
    return value ? [{ label, value }] : []
  })
