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

/** What has been bid, and what the user may bid next. */
export function useHallBids(jpid: string, facts: ShallowRef<HallFacts | undefined>) {
  /** The best first. Where everybody quotes once, only the user's own. */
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
  /** What the room has told since the last question: the answer may lack it. */
  let heard: News[] = []

  /** False where the server did not tell. */
  const load = () => (newest = ask())
  /** In a hot bidding a list after each bid would leave the phone minutes behind. */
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

  /** What brings nothing new leaves the amount that the user has set meanwhile. */
  function renew(change: () => void) {
    const { current: before, hasBids } = standing.value
    change()
    const isNews = current.value !== before || standing.value.hasBids !== hasBids
    if (isNews || !entry.text.value) propose()
  }

  function propose() {
    // A quote that was made, or the lowest price: there is no other amount to bid.
    const meeting = limit.isReached.value ? limit.price.value : undefined
    const settled = isOnce.value ? rows.value[0]?.dqjpjg : meeting
    entry.offer(settled ? amountText(String(settled)) : proposal(standing.value))
  }

  /** A price, and the bid that made it, as soon as the room tells them: the list comes later. */
  function hear(news: News) {
    // Where everybody quotes once, the amounts of others are nobody's business.
    if (isOnce.value) return
    heard.push(news)
    renew(() => take(news))
  }

  /** News may come late, or twice: only a better price moves the present one. */
  function take({ jph, jpsj = '', currentJpjg: price = '' }: News) {
    const { mode } = standing.value
    if (!isPrice(price) || !(Number(price) >= 0)) return
    if (jph) {
      const bid = { id: `${jph} ${jpsj}`, userid: '', jph, jpsj, dqjpjg: price }
      rows.value = withBid(rows.value, bid, mode)
    }
    // Without a bid, 0 means that no price is told.
    if ((jph || Number(price)) && isBetter(mode, price, current.value))
      current.value = Number(price)
  }

  return { rows, current, standing, isOnce, hasQuoted, entry, limit, load, follow, propose, hear }
}
