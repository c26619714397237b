import { computed, ref, type ShallowRef, shallowRef } from 'vue'
import type { Bid } from '@/api/trading/biddingCalls'
import { toast } from '@/app/messages'
import { isPrice } from '@/components/market/trading/biddingRules'
import { wait } from '@/utils/wait'
import { amountText, proposal, type Standing } from './bidAmounts'
import type { RoomFrame } from './bidRoom'
import { loadAllBids, loadQuote } from './hallBids'
import type { HallFacts } from './hallFacts'
import { useBidEntry } from './useBidEntry'
import { useLowestLimit } from './useLowestLimit'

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

  /** False where the server did not tell. */
  async function load() {
    const asked = ++question
    const reply = await (isOnce.value ? loadQuote(jpid) : loadAllBids(jpid)).catch(() => undefined)
    if (asked !== question) return true
    if (reply?.code !== 200) {
      if (!reply) toast('网络开小差了，请稍后刷新')
      return false
    }
    const { current: before, hasBids } = standing.value
    rows.value = reply.rows
    const best = isOnce.value ? undefined : reply.rows[0]?.dqjpjg
    current.value = isPrice(best) ? Number(best) || 0 : standing.value.start
    // A list that brings nothing new leaves the amount that the user has set meanwhile.
    const isNews = current.value !== before || standing.value.hasBids !== hasBids
    if (isNews || !entry.text.value) propose()
    return true
  }

  let asksAgain = false
  let rests = false
  /** The list after somebody's bid, once a second at most: in a hot bidding each would else fetch thousands. */
  async function follow() {
    // A list that is on its way may lack this bid, which stands there already.
    question++
    if (rests) return void (asksAgain = true)
    rests = true
    void load()
    await wait(1000)
    rests = false
    if (!asksAgain) return
    asksAgain = false
    void follow()
  }

  function propose() {
    // A quote that was made, or the lowest price: there is no other amount to bid.
    const meeting = limit.isReached.value ? limit.price.value : undefined
    const settled = isOnce.value ? rows.value[0]?.dqjpjg : meeting
    entry.offer(settled ? amountText(String(settled)) : proposal(standing.value))
  }

  /** Shows a bid at once; the list that is on its way brings it with all the others. */
  function placeAhead({ jph = '', jpsj = '', currentJpjg = 0 }: NonNullable<RoomFrame['data']>) {
    const bid: Bid = { id: `${jph} ${jpsj}`, userid: '', jph, jpsj, dqjpjg: currentJpjg }
    rows.value = [bid, ...rows.value]
    current.value = Number(currentJpjg)
    propose()
  }

  return {
    rows,
    current,
    standing,
    isOnce,
    hasQuoted,
    entry,
    limit,
    load,
    follow,
    propose,
    placeAhead,
  }
}
