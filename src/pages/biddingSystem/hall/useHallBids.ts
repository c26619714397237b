import { computed, ref, type ShallowRef, shallowRef } from 'vue'
import { NoResponseError } from '@/api/client/call'
import type { Bid } from '@/api/trading/biddingCalls'
import { toast } from '@/app/messages'
import { isPrice } from '@/components/market/trading/biddingRules'
import { amountText, type Standing, suggestedAmount } from './bidAmounts'
import type { RoomFrame } from './bidRoom'
import { isBetter, loadAllBids, loadOwnBid, withBid } from './hallBids'
import type { HallFacts } from './hallFacts'
import { useBidEntry } from './useBidEntry'
import { useLowestLimit } from './useLowestLimit'
import { useThrottledCall } from './useThrottledCall'

type MessageData = NonNullable<RoomFrame['data']>

/** The bids so far, and the amount that the user can bid next. */
export function useHallBids(jpid: string, facts: ShallowRef<HallFacts | undefined>) {
  /** Best first. In `once` mode, only the user's own bid. */
  const rows = shallowRef<Bid[]>([])
  const current = ref(0)
  const standing = computed<Standing>(() => ({
    mode: facts.value?.mode ?? 'up',
    start: facts.value?.basePrice ?? 0,
    step: facts.value?.step ?? 0,
    current: current.value,
    hasBids: rows.value.length > 0,
    isFirstBuyer: facts.value?.isFirstBuyer ?? false,
  }))
  const isOnce = computed(() => standing.value.mode === 'once')
  const hasQuoted = computed(() => isOnce.value && rows.value.length > 0)
  const entry = useBidEntry(standing)
  const limit = useLowestLimit(facts, rows)

  let requestCount = 0
  let latestRequest: Promise<boolean>
  /** Messages received since the last request: its response may lack them. */
  let recentMessages: MessageData[] = []

  /** Loads the bids. Resolves to false if that failed. */
  const load = () => (latestRequest = requestBids())
  /** Throttled: if many users bid, a request after each bid would leave the phone minutes behind. */
  const follow = useThrottledCall(load)

  async function requestBids(): Promise<boolean> {
    const requestNumber = ++requestCount
    recentMessages = []
    const reply = await (isOnce.value ? loadOwnBid(jpid) : loadAllBids(jpid)).catch(
      (reason: unknown) => {
        const isUnheard = reason instanceof NoResponseError && reason.isSilent
        if (requestNumber === requestCount && !isUnheard) toast('网络开小差了，请稍后刷新')
      },
    )
    if (requestNumber !== requestCount) return latestRequest
    if (reply?.code !== 200) return false
    applyChange(() => {
      rows.value = reply.rows
      const best = isOnce.value ? undefined : reply.rows[0]?.dqjpjg
      current.value = isPrice(best) ? Number(best) || 0 : standing.value.start
      recentMessages.forEach(applyMessage)
    })
    return true
  }

  /** Applies a change. Replaces the entered amount only if the price has changed or the first bid has arrived. */
  function applyChange(change: () => void) {
    const { current: before, hasBids } = standing.value
    change()
    const hasChanged = current.value !== before || standing.value.hasBids !== hasBids
    if (hasChanged || !entry.text.value) propose()
  }

  function propose() {
    // The user's only bid in `once` mode, or the lowest allowed price: no other amount is possible.
    const limitPrice = limit.isReached.value ? limit.price.value : undefined
    const fixedPrice = isOnce.value ? rows.value[0]?.dqjpjg : limitPrice
    entry.offer(fixedPrice ? amountText(String(fixedPrice)) : suggestedAmount(standing.value))
  }

  /** Applies a price and its bid as soon as the room sends them, before the list has loaded. */
  function hear(news: MessageData) {
    // In `once` mode, other users' amounts are secret.
    if (isOnce.value) return
    recentMessages.push(news)
    applyChange(() => applyMessage(news))
  }

  /** Messages may arrive late or twice, so only a better price replaces the current one. */
  function applyMessage({ jph, jpsj = '', currentJpjg: price = '' }: MessageData) {
    const { mode } = standing.value
    if (!isPrice(price) || !(Number(price) >= 0)) return
    if (jph) {
      const bid = { id: `${jph} ${jpsj}`, userid: '', jph, jpsj, dqjpjg: price }
      rows.value = withBid(rows.value, bid, mode)
    }
    // Without a bidder, 0 means that the message has no price.
    if ((jph || Number(price)) && isBetter(mode, price, current.value))
      current.value = Number(price)
  }

  return { rows, current, standing, isOnce, hasQuoted, entry, limit, load, follow, propose, hear }
}
