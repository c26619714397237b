import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import { readServerClock } from '@/api/client/serverClock'
import { type Bid, getBidding, placeBid } from '@/api/trading/biddingCalls'
import { confirm, noAnswer, toast } from '@/app/messages'
import { onPageShow, useNavigation } from '@/app/pageHooks'
import { saidOf } from '@/components/market/trading/biddingRules'
import { useRecord } from '@/components/page/useRecord'
import { network } from '@/device/network'
import { useUserStore } from '@/store/useUserStore'
import { withThousands } from '@/utils/displayFormats'
import { isSameId } from '@/utils/isSameId'
import { wait } from '@/utils/wait'
import { amountText } from './bidAmounts'
import { type BidRoom, enterRoom, newsIn, type RoomFrame } from './bidRoom'
import { loadQuote, objection } from './hallBids'
import { type HallFacts, isPast, loadDelays, loadHall } from './hallFacts'
import { type HallEvent, type HallState, next } from './hallState'
import { useFollowUp } from './useFollowUp'
import { useHallBids } from './useHallBids'
import { useHallClock } from './useHallClock'

const noRoom = '出价失败!当前不支持出价'
const unanswered = '没有收到出价结果，请先查看出价记录'
const stops = { withdrawn: '已下架', suspended: '已中止' }
const cut = '连接已断开，请刷新页面重新连接'
/** After this long without a word on a bid, the hall asks what became of it. */
const longestWait = 10_000

const isDone = ({ state }: RoomFrame) => state === 'success'

/** A live bidding: what it stands at, how long it runs, and the user's next bid. */
export function useBidHall(key: { id: string; jpid: string }) {
  const { jpid } = key
  const { navigateTo } = useNavigation()
  const facts = shallowRef<HallFacts>()
  const state = shallowRef<HallState>('loading')
  const happens = (event: HallEvent) => (state.value = next(state.value, event))
  const user = useUserStore()
  /** The login that he took his seat with. */
  let seat = user.company_auth_info.token
  let room: BidRoom | undefined
  let isGone = false
  let answerTimer: ReturnType<typeof setTimeout> | undefined
  /** He has accepted the lowest price, and the bids are yet to show it. */
  let isJoining = false
  /** The user is being asked whether to bid. */
  let asking: AbortController | undefined

  const own = computed(() => facts.value?.bidding.bmrInfo?.jph)
  const unit = computed(() => facts.value?.bidding.jgdwText || '元')
  /** A bidding that was stopped may go on: nobody shall read that it has ended. */
  const ending = computed(() => saidOf(stops, facts.value?.bidding.jpzt) ?? '已结束')
  const bids = useHallBids(jpid, facts)
  const { limit } = bids
  const clock = useHallClock(jpid, end, () => void bids.follow())

  const record = useRecord(async () => {
    const reply = await loadHall(key)
    // Without the bids themselves the hall would offer a price that is long gone.
    if (reply.data && !isGone) {
      const isDrawn = !!facts.value
      facts.value = reply.data
      if (await bids.load()) {
        bids.propose()
        enter(reply.data)
      } else if (isDrawn) happens('lost')
      else {
        facts.value = undefined
        throw new Error('The bids did not come')
      }
    }
    return reply
  })

  /** Loads the bidding's state anew: it may also be stopped before its time. */
  async function loadBidding() {
    const { data } = (await getBidding(jpid).catch(() => undefined)) ?? {}
    if (!data || !facts.value) return
    // Whose login has ended is told no bidder number: his own bids would pass for somebody else's.
    const bmrInfo = data.bmrInfo?.jph ? data.bmrInfo : facts.value.bidding.bmrInfo
    facts.value = { ...facts.value, bidding: { ...data, bmrInfo } }
    if (isPast(data.jpzt)) end()
    return data
  }
  const followBidding = useFollowUp(loadBidding)

  /** The room tells only what happens from now on: bids made since the hall was loaded would be missing. */
  async function catchUp() {
    const [bidding, delays] = await Promise.all([loadBidding(), loadDelays(jpid), bids.load()])
    if (bidding && delays) clock.prolong(bidding.jpjssj, delays)
    if (isJoining && state.value === 'open' && !limit.standsThere.value)
      toast(unanswered, { duration: 3000 })
    isJoining = false
  }

  function enter({ bidding, delays }: HallFacts) {
    // Whoever has left while it loaded takes no seat.
    if (isGone) return
    clock.set(bidding.jpjssj, delays)
    if (isPast(bidding.jpzt)) return end()
    leave()
    seat = user.company_auth_info.token
    happens('joins')
    room = enterRoom(jpid, {
      entered() {
        happens('entered')
        // The middle belongs to the time that is left.
        toast('已加入竞价房间，可以出价了', { position: 'top' })
        void catchUp()
      },
      refused() {
        happens('lost')
        toast('进入竞价房间失败，不能出价')
        // It also turns away whose login has ended: then he is asked for it.
        void loadBidding()
      },
      lost(silent) {
        clearTimeout(answerTimer)
        happens('lost')
        if (silent) toast(cut)
        else void loadBidding()
      },
      told: hear,
    })
  }

  function hear(frame: RoomFrame) {
    const news = newsIn(frame)
    // A refused bid is none, and the price in its news may be the refused one.
    const isRefused = news === 'bid' && !isDone(frame)
    const data = isRefused && frame.data ? { ...frame.data, currentJpjg: '' } : frame.data
    if (news === 'bid') tellBid(frame)
    // A refusal, too, may mean that the price has moved on, or that nobody may bid any more.
    if (news === 'price' || news === 'bid') {
      void bids.follow()
      void followBidding()
    }
    if (!data) return
    if (news === 'price' || news === 'bid') bids.hear(data)
    if (news === 'bid' || news === 'delay' || news === 'end') clock.hear(data)
    const wasAtLimit = limit.isReached.value
    limit.hear(data)
    if (limit.isReached.value || wasAtLimit) bids.propose()
    if (news !== 'end') return
    // The dialog that follows takes the middle.
    toast('竞价结束,连接已关闭', { position: 'top' })
    end()
  }

  /** Somebody has bid, or the user's own bid was refused. */
  function tellBid(frame: RoomFrame) {
    // At the bottom it would cover the amount that is being typed, on small phones or above the keyboard.
    if (isDone(frame)) toast('最新价格已更新！', { position: 'top', isTold: true })
    else toast(frame.msg || '出价失败，请核对最新价格', { duration: 3000 })
    if (!isDone(frame) || isSameId(frame.data?.jph, own.value)) answered()
  }

  function answered() {
    clearTimeout(answerTimer)
    happens('answered')
  }

  function leave() {
    room?.leave()
    room = undefined
    clearTimeout(answerTimer)
  }

  function end() {
    leave()
    // Nobody shall be asked for a bid that can't count any more.
    asking?.abort()
    limit.close()
    if (state.value === 'over' || isGone) return
    happens('ended')
    void tellEnd()
  }

  async function tellEnd() {
    const agreed = await confirm({
      title: '提醒',
      content: `当前竞价${ending.value}!`,
      confirmText: '确定',
      single: true,
    })
    if (agreed) await navigateTo('/pages/biddingSystem/biddingList/index')
  }

  /** The only way back after a loss: all is loaded anew before anybody can bid. */
  async function refresh() {
    leave()
    happens('reloads')
    void readServerClock()
    // Time for a bid that was just sent to arrive before the list is asked for.
    await wait(500)
    if (isGone) return
    await record.load()
    if (state.value === 'loading') happens('lost')
  }

  function bid() {
    if (asking) return
    const amount = bids.entry.chosen()
    if (!amount) return
    if (limit.isReached.value) return limit.tell()
    const reason = objection(bids.standing.value.mode, bids.rows.value[0], own.value)
    // The list may be older than the cut: somebody else may lead by now.
    const isOutdated = state.value === 'lost' && !bids.hasQuoted.value
    if (reason) return toast(isOutdated ? cut : reason)
    // What is confirmed is what is sent, whatever is bid meanwhile.
    asking = new AbortController()
    void confirm({
      content: `出价金额：${withThousands(amount)} ${unit.value}?`,
      run: () => (bids.isOnce.value ? quote(amount) : send(amount)),
      ends: asking.signal,
    }).then(() => (asking = undefined))
  }

  function send(amount: string) {
    if (!room?.send(amount)) {
      toast(noRoom)
      return false
    }
    happens('sent')
    clearTimeout(answerTimer)
    answerTimer = setTimeout(() => void missAnswer(amount), longestWait)
    return true
  }

  /** The list tells what became of a bid without an answer; without the list nobody may bid again. */
  async function missAnswer(amount: string) {
    if (!(await bids.load())) return room?.lose()
    if (state.value !== 'sent') return
    answered()
    // It may have been outbid since. One below the lowest price stands at that price.
    const isTaken = ({ jph, dqjpjg }: Bid, place: number) =>
      isSameId(jph, own.value) && (place === 0 || Number(dqjpjg) === Number(amount))
    if (!bids.rows.value.some(isTaken)) toast(unanswered, { duration: 3000 })
  }

  async function quote(amount: string) {
    const before = await loadQuote(jpid)
    if (before.code !== 200) return false
    // An earlier quote may have arrived though its answer was lost.
    const earlier = objection('once', before.rows[0], own.value)
    const reply = earlier ?? (await placeBid({ jpid, dqjpjg: amount }).catch(() => undefined))
    // After a refusal nobody may be able to bid any more.
    void loadBidding()
    if (!(await bids.load())) happens('lost')
    else toast(earlier ?? (reply || bids.hasQuoted.value ? undefined : noAnswer))
    return true
  }

  /** Accepts the price that the dialog names. */
  function joinLimit() {
    const price = limit.told.value?.price
    if (price) isJoining = send(amountText(String(price)))
    limit.close()
    void refresh()
  }

  // The room would still take his bids, but nobody could tell him what became of them.
  watch(
    () => user.hasLogin,
    (has) => {
      if (has) return
      leave()
      happens('lost')
    },
  )
  // He has logged in anew over the hall.
  onPageShow(() => {
    const { token } = user.company_auth_info
    if (facts.value && token && token !== seat) void refresh()
  })
  const watching = network.watch((type) => {
    if (type === 'none') room?.lose()
  })
  onScopeDispose(() => {
    isGone = true
    leave()
    asking?.abort()
    void watching.then((stop) => stop())
  })

  return { facts, record, state, own, unit, ending, bids, limit, clock, refresh, bid, joinLimit }
}

export type BidHall = ReturnType<typeof useBidHall>
