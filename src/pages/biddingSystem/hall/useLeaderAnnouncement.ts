import { computed, ref, watch } from 'vue'
import { dialogs } from '@/app/messages'
import { formatThousands } from '@/utils/displayFormats'
import { isSameId } from '@/utils/isSameId'
import type { BidHall } from './useBidHall'
import { useThrottledCall } from './useThrottledCall'

/**
 * Milliseconds between announcements: a screen reader finishes each text, so faster ones would lag behind the price.
 */
const announceIntervalMs = 3000

/** Screen reader text with the current price and whether it is the user's bid. */
export function useLeaderAnnouncement({ record, ownNumber, unit, bids, limit }: BidHall) {
  const announcedText = ref('')
  const leaderText = computed(() => {
    // Screen readers skip the page below a dialog, so the price is announced afterwards.
    if (dialogs.length) return announcedText.value
    if (record.state.value !== 'loaded') return ''
    const [bestBid] = bids.rows.value
    const formatPrice = (price: number | string) => formatThousands(price) + unit.value
    if (bids.isOnce.value) return bestBid ? `您已报价${formatPrice(bestBid.dqjpjg)}` : ''
    const price = formatPrice(bids.currentPrice.value)
    if (!bestBid) return `还没有人出价，起拍价${price}`
    // The bid list doesn't contain the bid with this price yet, so its bidder is unknown.
    if (Number(bestBid.dqjpjg) !== bids.currentPrice.value) return `当前价${price}`
    // Several users may have bid the lowest price.
    const isOwn = limit.isUserAtLimit.value || isSameId(bestBid.jph, ownNumber.value)
    return `当前价${price}，是${isOwn ? '您' : '别人'}出的`
  })
  watch(
    leaderText,
    useThrottledCall(() => (announcedText.value = leaderText.value), announceIntervalMs),
  )
  return announcedText
}
