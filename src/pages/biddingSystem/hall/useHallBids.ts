import { computed, ref, type ShallowRef, shallowRef } from 'vue'
import { NoAnswer } from '@/api/client/call'
import type { Bid } from '@/api/trading/biddingCalls'
import { toast } from '@/app/messages'
import { isPrice } from '@/components/market/trading/biddingRules'
import { amountText, proposal, type Standing } from './bidAmounts'
import type { RoomFrame } from './bidRoom'
import { isBetter, loadAllBids, loadQuote, withBid } from './hallBids'
import type { HallFacts } from './hallFacts'
import { useBidEntry } from './useBidEntry'
import { useFollowUp } from './useFollowUp'
import { useLowestLimit } from './useLowestLimit'

type News = NonNullable<RoomFrame['data']>

/** The bids so far, and the amount that the user can bid next. */
export function useHallBids(jpid: string, facts: ShallowRef<HallFacts | undefined>) {
  /** Best first. In `once` mode, only the user's own bid. */
  const rows = shallowRef<Bid[]>([])
  const current = ref(0)
  const standing = computed<Standing>(() => ({
    mode: facts.value?.mode ?? 'up',
    start: facts.value?.floor ?? 0,
    step: facts.value?.step ?? 0,
    current: current.value,
    hasBids: rows.value.length > 0,
    isFirstBuyer: facts.value?.isFirstBuyer ?? false,
  }))
  const isOnce = computed(() => standing.value.mode === 'once')
  const hasQuoted = computed(() => isOnce.value && rows.value.length > 0)
  const entry = useBidEntry(standing)
  const limit = useLowestLimit(facts, rows)

  let question = 0
  let newest: Promise<boolean>
  /** Messages received since the last request: its response may lack them. */
  let heard: News[] = []

  /** Loads the bids. Resolves to false if that failed. */
  const load = () => (newest = ask())
  /** Throttled: if many users bid, a request after each bid would leave the phone minutes behind. */
  const follow = useFollowUp(load)

  async function ask(): Promise<boolean> {
    const asked = ++question
    heard = []
    const reply = await (isOnce.value ? loadQuote(jpid) : loadAllBids(jpid)).catch(
      (reason: unknown) => {
        const isUnheard = reason instanceof NoAnswer && reason.isUnheard
        if (asked === question && !isUnheard) toast('网络开小差了，请稍后刷新')
      },
    )
    if (asked !== question) return newest
    if (reply?.code !== 200) return false
    renew(() => {
      rows.value = reply.rows
      const best = isOnce.value ? undefined : reply.rows[0]?.dqjpjg
      current.value = isPrice(best) ? Number(best) || 0 : standing.value.start
      heard.forEach(take)
    })
    return true
  }

  /** Applies a change. Replaces the entered amount only if the price has changed or the first bid has arrived. */
  function renew(change: () => void) {
    const { current: before, hasBids } = standing.value
    change()
    const isNews = current.value !== before || standing.value.hasBids !== hasBids
    if (isNews || !entry.text.value) propose()
  }

  function propose() {
    // The user's only bid in `once` mode, or the lowest allowed price: no other amount is possible.
    const meeting = limit.isReached.value ? limit.price.value : undefined
    const settled = isOnce.value ? rows.value[0]?.dqjpjg : meeting
    entry.offer(settled ? amountText(String(settled)) : proposal(standing.value))
  }

  /** Applies a price and its bid as soon as the room sends them, before the list has loaded. */
  function hear(news: News) {
    // In `once` mode, other users' amounts are secret.
    if (isOnce.value) return
    heard.push(news)
    renew(() => take(news))
  }

  /** Messages may arrive late or twice, so only a better price replaces the current one. */
  function take({ jph, jpsj = '', currentJpjg: price = '' }: News) {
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
