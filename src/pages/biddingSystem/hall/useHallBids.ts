import { computed, ref, type ShallowRef, shallowRef } from 'vue'
import { NoResponseError } from '@/api/client/call'
import type { Bid } from '@/api/trading/biddingCalls'
import { toast } from '@/app/messages'
import { isPrice } from '@/components/market/trading/biddingRules'
import { type BidContext, formatBidAmount, suggestAmount } from './bidAmounts'
import type { RoomMessage } from './bidRoom'
import { insertBid, isBetter, loadAllBids, loadOwnBid } from './hallBids'
import type { HallFacts } from './hallFacts'
import { useBidEntry } from './useBidEntry'
import { useLowestLimit } from './useLowestLimit'
import { useThrottledCall } from './useThrottledCall'

type MessageData = NonNullable<RoomMessage['data']>

/** The bids so far, and the amount that the user can bid next. */
export function useHallBids(jpid: string, facts: ShallowRef<HallFacts | undefined>) {
  /** All bids, best first. In `once` mode, only the user's own bid. */
  const rows = shallowRef<Bid[]>([])
  const currentPrice = ref(0)
  const context = computed<BidContext>(() => ({
    mode: facts.value?.mode ?? 'up',
    startPrice: facts.value?.basePrice ?? 0,
    step: facts.value?.step ?? 0,
    currentPrice: currentPrice.value,
    hasBids: rows.value.length > 0,
    hasPriority: facts.value?.hasPriority ?? false,
  }))
  const isOnce = computed(() => context.value.mode === 'once')
  const hasPlacedOnlyBid = computed(() => isOnce.value && rows.value.length > 0)
  const entry = useBidEntry(context)
  const limit = useLowestLimit(facts, rows)

  let requestCount = 0
  let latestRequest: Promise<boolean>
  /** Messages received since the last request was sent. Its response may not contain their bids. */
  let recentMessages: MessageData[] = []

  /** Loads the bids. Resolves to false if that failed. */
  const load = () => (latestRequest = requestBids())
  /** Throttled: if many users bid, a request after each bid would leave the phone minutes behind. */
  const loadThrottled = useThrottledCall(load)

  async function requestBids(): Promise<boolean> {
    const requestNumber = ++requestCount
    recentMessages = []
    const reply = await (isOnce.value ? loadOwnBid(jpid) : loadAllBids(jpid)).catch(
      (reason: unknown) => {
        const isSilentError = reason instanceof NoResponseError && reason.isSilent
        if (requestNumber === requestCount && !isSilentError) toast('网络开小差了，请稍后刷新')
      },
    )
    if (requestNumber !== requestCount) return latestRequest
    if (reply?.code !== 200) return false
    applyChange(() => {
      rows.value = reply.rows
      const bestPrice = isOnce.value ? undefined : reply.rows[0]?.dqjpjg
      currentPrice.value = isPrice(bestPrice) ? Number(bestPrice) || 0 : context.value.startPrice
      recentMessages.forEach(applyMessage)
    })
    return true
  }

  /**
   * Applies a change. Replaces the entered amount only if it is empty, the price has changed or the first bid has
   * arrived.
   */
  function applyChange(change: () => void) {
    const { currentPrice: previousPrice, hasBids } = context.value
    change()
    const hasChanged = currentPrice.value !== previousPrice || context.value.hasBids !== hasBids
    if (hasChanged || !entry.text.value) suggestNextBid()
  }

  function suggestNextBid() {
    // The user's only bid in `once` mode, or the lowest allowed price: no other amount is possible.
    const limitPrice = limit.isReached.value ? limit.price.value : undefined
    const fixedPrice = isOnce.value ? rows.value[0]?.dqjpjg : limitPrice
    entry.suggest(fixedPrice ? formatBidAmount(String(fixedPrice)) : suggestAmount(context.value))
  }

  /** Applies the price and bid of a room message immediately, without waiting for the list of bids. */
  function handleMessage(messageData: MessageData) {
    // In `once` mode, other users' amounts are secret.
    if (isOnce.value) return
    recentMessages.push(messageData)
    applyChange(() => applyMessage(messageData))
  }

  /** Messages may arrive late or twice, so only a better price replaces the current one. */
  function applyMessage({ jph, jpsj = '', currentJpjg: price = '' }: MessageData) {
    const { mode } = context.value
    if (!isPrice(price) || !(Number(price) >= 0)) return
    if (jph) {
      const bid = { id: `${jph} ${jpsj}`, userid: '', jph, jpsj, dqjpjg: price }
      rows.value = insertBid(rows.value, bid, mode)
    }
    // Without a bidder, 0 means that the message has no price.
    if ((jph || Number(price)) && isBetter(mode, price, currentPrice.value))
      currentPrice.value = Number(price)
  }

  return {
    rows,
    currentPrice,
    context,
    isOnce,
    hasPlacedOnlyBid,
    entry,
    limit,
    load,
    loadThrottled,
    suggestNextBid,
    handleMessage,
  }
}
