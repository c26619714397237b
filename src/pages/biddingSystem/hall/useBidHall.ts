import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { type Bid, placeBid, getBidding } from '@/api/trading/biddingCalls'
import { readServerClock } from '@/api/client/serverClock'
import { confirm, noAnswer, toast } from '@/app/messages'
import { navigateTo } from '@/app/pageStack'
import { useRecord } from '@/components/page/useRecord'
import { isPrice } from '@/components/market/trading/biddingRules'
import { network } from '@/device/network'
import { wait } from '@/utils/wait'
import { amountText, proposal, type Standing } from './bidAmounts'
import { type BidRoom, enterRoom, type RoomFrame } from './bidRoom'
import { useBidEntry } from './useBidEntry'
import { useHallClock } from './useHallClock'
import { loadAllBids, loadQuote, objection } from './hallBids'
import { type HallFacts, isPast, loadDelays, loadHall } from './hallFacts'
import { limitAfter, limitClosed, limitNews, type LimitNews, noLimit } from './lowestLimit'

const noRoom = '出价失败!当前不支持出价'
const cut = '连接已断开，请刷新页面重新连接'
/** After this long without a word on a bid, the hall asks what became of it. */
const longestWait = 10_000

/** A live bidding: what it stands at, how long it runs, and the user's next bid. */
export function useBidHall(key: { id: string; jpid: string }) {
  const { jpid } = key
  const facts = shallowRef<HallFacts>()
  /** The best first. Where everybody quotes once, only the user's own. */
  const bids = shallowRef<Bid[]>([])
  const current = ref(0)
  const limit = shallowRef(noLimit)
  const news = ref<LimitNews>()
  const connection = ref<'waits' | 'open' | 'lost'>('waits')
  /** A bid is on its way: a second one waits until it is known what became of the first. */
  const isSent = ref(false)
  const isOver = ref(false)
  let room: BidRoom | undefined
  let isGone = false
  let question = 0
  let answerTimer: ReturnType<typeof setTimeout> | undefined
  /** The user is being asked whether to bid. */
  let asking: AbortController | undefined

  const own = computed(() => facts.value?.bidding.bmrInfo?.jph)
  const unit = computed(() => facts.value?.bidding.jgdwText ?? '')
  const standing = computed<Standing>(() => ({
    mode: facts.value?.mode ?? 'up',
    start: facts.value?.floor ?? 0,
    step: facts.value?.step ?? 0,
    current: current.value,
    hasBids: bids.value.length > 0,
    isFirstBuyer: facts.value?.isFirstBuyer ?? false,
  }))
  const { entry, isTyping, offer, change, chosen } = useBidEntry(standing)
  const isOnce = computed(() => standing.value.mode === 'once')
  /** Nobody can go lower; who has not yet, can only join. */
  const isAtLimit = computed(() => standing.value.mode === 'down' && limit.value.isReached)
  const hasQuoted = computed(() => isOnce.value && bids.value.length > 0)
  const clock = useHallClock(jpid, end)

  const { state, load, retry } = useRecord(
    async () => {
      const reply = await loadHall(key)
      // Without the bids themselves the hall would offer a price that is long gone.
      if (reply.data && !isGone) {
        facts.value = reply.data
        if (await loadBids()) {
          propose()
          enter(reply.data)
        } else if (bids.value.length) connection.value = 'lost'
        else {
          facts.value = undefined
          throw new Error('The bids did not come')
        }
      }
      return reply
    },
    { once: true },
  )

  /** False where the server did not tell. */
  async function loadBids() {
    const asked = ++question
    const reply = await (isOnce.value ? loadQuote(jpid) : loadAllBids(jpid)).catch(() => undefined)
    if (asked !== question) return true
    if (reply?.code !== 200) {
      if (!reply) toast('网络开小差了，请稍后刷新')
      return false
    }
    const { current: before, hasBids } = standing.value
    bids.value = reply.rows
    const best = isOnce.value ? undefined : reply.rows[0]?.dqjpjg
    current.value = isPrice(best) ? Number(best) || 0 : standing.value.start
    // A list that brings nothing new leaves the amount that the user has set meanwhile.
    const isNews = current.value !== before || standing.value.hasBids !== hasBids
    if (isNews || !entry.value) propose()
    return true
  }

  /** It may have been stopped for other reasons than its time. */
  async function loadBidding() {
    const { data } = (await getBidding(jpid).catch(() => undefined)) ?? {}
    if (!data || !facts.value) return
    facts.value = { ...facts.value, bidding: data }
    if (isPast(data.jpzt)) end()
    return data
  }

  /** Nobody tells again what was bid between the loading of the hall and the opening of the line. */
  async function catchUp() {
    void loadBids()
    const [bidding, delays] = await Promise.all([loadBidding(), loadDelays(jpid)])
    if (bidding && delays) clock.prolong(bidding.jpjssj, delays)
  }

  function propose() {
    // A quote that was made, or the lowest price: there is no other amount to bid.
    const settled = isOnce.value ? bids.value[0]?.dqjpjg : isAtLimit.value && limit.value.price
    offer(settled ? amountText(String(settled)) : proposal(standing.value))
  }

  function enter({ bidding, delays }: HallFacts) {
    clock.set(bidding.jpjssj, delays)
    if (isPast(bidding.jpzt)) return end()
    leave()
    isOver.value = false
    connection.value = 'waits'
    room = enterRoom(jpid, {
      entered() {
        connection.value = 'open'
        toast('已加入竞价房间，可以出价了')
        void catchUp()
      },
      refused() {
        connection.value = 'lost'
        toast('进入竞价房间失败，不能出价')
      },
      lost(silent) {
        connection.value = 'lost'
        answered()
        if (silent) toast(cut)
      },
      told: hear,
    })
  }

  function hear({ type, state: outcome, msg, data }: RoomFrame) {
    const kind = Number(type)
    if (kind === 2) {
      const isDone = outcome === 'success'
      // Whoever is just being asked shall see the buttons.
      if (isDone) toast('最新价格已更新！', { position: 'bottom' })
      else toast(msg || '出价失败，请核对最新价格', { duration: 3000 })
      if (!isDone || data?.jph === own.value) answered()
      // A refusal, too, may mean that the price has moved on.
      void loadBids()
    }
    if (!data) return
    if (kind === 1 && Number(data.currentJpjg)) current.value = Number(data.currentJpjg)
    if (kind === 2) placeAhead(data)
    if (kind === 1 || kind === 2) void loadBidding()
    if ([2, 4, 5].includes(kind)) clock.hear(data)
    const wasAtLimit = isAtLimit.value
    limit.value = limitAfter(limit.value, data, bids.value, own.value)
    if (isAtLimit.value || wasAtLimit) propose()
    if (kind !== 4) return
    // The dialog that follows takes the middle.
    toast('竞价结束,连接已关闭', { position: 'bottom' })
    end()
  }

  /** Shows a bid at once; the list that is on its way brings it with all the others. */
  function placeAhead({ jph = '', jpsj = '', currentJpjg = 0 }: NonNullable<RoomFrame['data']>) {
    const bid: Bid = { id: `${jph} ${jpsj}`, userid: '', jph, jpsj, dqjpjg: currentJpjg }
    bids.value = [bid, ...bids.value]
    current.value = Number(currentJpjg)
    propose()
  }

  function answered() {
    clearTimeout(answerTimer)
    isSent.value = false
  }

  function leave() {
    room?.leave()
    room = undefined
    answered()
  }

  function end() {
    leave()
    // Nobody shall be asked for a bid that can't count any more.
    asking?.abort()
    if (news.value) closeLimit()
    if (isOver.value || isGone) return
    isOver.value = true
    void tellEnd()
  }

  async function tellEnd() {
    const agreed = await confirm({
      title: '提醒',
      content: '当前竞价已结束!',
      confirmText: '确定',
      single: true,
    })
    if (agreed) await navigateTo('/pages/biddingSystem/biddingList/index')
  }

  /** The only way back after a loss: all is loaded anew before anybody can bid. */
  async function refresh() {
    leave()
    connection.value = 'waits'
    void readServerClock()
    // A bid that was just sent arrives first.
    await wait(500)
    if (isGone) return
    await load()
    if (!isOver.value && !room) connection.value = 'lost'
  }

  function bid() {
    if (asking) return
    const amount = chosen()
    if (!amount) return
    if (isAtLimit.value) {
      limit.value = { ...limit.value, isOwn: true }
      return tellLimit()
    }
    const reason = objection(standing.value.mode, bids.value[0], own.value)
    // What was the best price before a cut need not be so any more.
    const isOutdated = connection.value === 'lost' && !hasQuoted.value
    if (reason) return toast(isOutdated ? cut : reason)
    // What is confirmed is what is sent, whatever is bid meanwhile.
    asking = new AbortController()
    void confirm({
      content: `出价金额：${amount} ${unit.value}?`,
      run: () => (isOnce.value ? quote(amount) : send(amount)),
      ends: asking.signal,
    }).then(() => (asking = undefined))
  }

  function send(amount: string) {
    if (!room?.send(amount)) {
      toast(noRoom)
      return false
    }
    isSent.value = true
    answerTimer = setTimeout(() => void missAnswer(), longestWait)
    return true
  }

  /** The list tells what became of a bid without an answer; without the list nobody may bid again. */
  async function missAnswer() {
    if (!(await loadBids())) return room?.lose()
    if (!isSent.value) return
    answered()
    if (bids.value[0]?.jph !== own.value)
      toast('没有收到出价结果，请先查看出价记录', { duration: 3000 })
  }

  async function quote(amount: string) {
    const before = await loadQuote(jpid)
    if (before.code !== 200) return false
    // An earlier quote may have arrived though its answer was lost.
    const earlier = objection('once', before.rows[0], own.value)
    const reply = earlier ?? (await placeBid({ jpid, dqjpjg: amount }).catch(() => undefined))
    if (!(await loadBids())) connection.value = 'lost'
    else toast(earlier ?? (reply || hasQuoted.value ? undefined : noAnswer))
    return true
  }

  const tellLimit = () => (news.value = limitNews(limit.value))
  function closeLimit() {
    news.value = undefined
    limit.value = limitClosed(limit.value, own.value)
  }
  /** Accepts the price that the dialog names. */
  function joinLimit() {
    const { price } = limit.value
    const isJoined = price > 0 && send(amountText(String(price)))
    closeLimit()
    // From now on he is told how many stand there, and accepts nothing twice.
    if (isJoined) limit.value = { ...limit.value, hasAnswered: true, hasJoined: true }
    void refresh()
  }

  const watching = network.watch((type) => {
    if (type === 'none') room?.lose()
  })
  onScopeDispose(() => {
    isGone = true
    leave()
    asking?.abort()
    void watching.then((stop) => stop())
  })

  return {
    ...{ facts, state, retry, refresh, bids, current, entry, isTyping, standing, unit, own },
    ...{ clock, connection, isOver, isSent, hasQuoted, isAtLimit, limit, news },
    ...{ change, bid, tellLimit, closeLimit, joinLimit },
  }
}

export type BidHall = ReturnType<typeof useBidHall>
