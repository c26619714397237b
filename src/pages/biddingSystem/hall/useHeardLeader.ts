import { computed, ref, watch } from 'vue'
import { dialogs } from '@/app/messages'
import { withThousands } from '@/utils/displayFormats'
import { isSameId } from '@/utils/isSameId'
import type { BidHall } from './useBidHall'
import { useFollowUp } from './useFollowUp'

/** A screen reader reads each text to its end: told faster, it would fall behind the price. */
const timeToHear = 3000

/** The price and whose it is, for those who can't see the bids. */
export function useHeardLeader({ record, own, unit, bids, limit }: BidHall) {
  const heard = ref('')
  const words = computed(() => {
    // Nobody hears the page under a question: it tells the price afterwards.
    if (dialogs.length) return heard.value
    if (record.state.value !== 'loaded') return ''
    const [best] = bids.rows.value
    const written = (price: number | string) => withThousands(price) + unit.value
    if (bids.isOnce.value) return best ? `您已报价${written(best.dqjpjg)}` : ''
    const price = written(bids.current.value)
    if (!best) return `还没有人出价，起拍价${price}`
    // The price alone was told: the list will tell whose it is.
    if (Number(best.dqjpjg) !== bids.current.value) return `当前价${price}`
    // Several may stand at the lowest price.
    const isOwn = limit.standsThere.value || isSameId(best.jph, own.value)
    return `当前价${price}，是${isOwn ? '您' : '别人'}出的`
  })
  watch(
    words,
    useFollowUp(() => (heard.value = words.value), timeToHear),
  )
  return heard
}
