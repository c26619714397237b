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
/** Milliseconds to wait for the result of a bid before checking the bid list. */
const longestWait = 10_000

const isDone = ({ state }: RoomFrame) => state === 'success'

/** A live bidding: current price, remaining time and the user's next bid. */
export function useBidHall(key: { id: string; jpid: string }) {
  const { jpid } = key
  const { navigateTo } = useNavigation()
  const facts = shallowRef<HallFacts>()
  const state = shallowRef<HallState>('loading')
  const happens = (event: HallEvent) => (state.value = next(state.value, event))
  const user = useUserStore()
  /** Login token used to join the room. */
  let seat = user.company_auth_info.token
  let room: BidRoom | undefined
  let isGone = false
  let answerTimer: ReturnType<typeof setTimeout> | undefined
  /** The user has accepted the lowest price, but the bid list doesn't show it yet. */
  let isJoining = false
  /** Set while the dialog that confirms a bid is open. */
  let asking: AbortController | undefined

  const own = computed(() => facts.value?.bidding.bmrInfo?.jph)
  const unit = computed(() => facts.value?.bidding.jgdwText || '元')
  /** A suspended bidding may resume, so it must not be called ended. */
  const ending = computed(() => saidOf(stops, facts.value?.bidding.jpzt) ?? '已结束')
  const bids = useHallBids(jpid, facts)
  const { limit } = bids
  const clock = useHallClock(jpid, end, () => void bids.follow())

  const record = useRecord(async () => {
    const reply = await loadHall(key)
    // Without the bid list, the hall would suggest an outdated price.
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

  /** Reloads the bidding's state: it may also be stopped early. */
  async function loadBidding() {
    const { data } = (await getBidding(jpid).catch(() => undefined)) ?? {}
    if (!data || !facts.value) return
    // With an expired login, the server sends no bidder number: without the old one, the user's own bids would look
    // like someone else's.
    const bmrInfo = data.bmrInfo?.jph ? data.bmrInfo : facts.value.bidding.bmrInfo
    facts.value = { ...facts.value, bidding: { ...data, bmrInfo } }
    if (isPast(data.jpzt)) end()
    return data
  }
  const followBidding = useFollowUp(loadBidding)

  /** Reloads the bids: the room sends only new events, so bids made since the hall was loaded would be missing. */
  async function catchUp() {
    const [bidding, delays] = await Promise.all([loadBidding(), loadDelays(jpid), bids.load()])
    if (bidding && delays) clock.prolong(bidding.jpjssj, delays)
    if (isJoining && state.value === 'open' && !limit.standsThere.value)
      toast(unanswered, { duration: 3000 })
    isJoining = false
  }

  function enter({ bidding, delays }: HallFacts) {
    // The user has left while it was loading.
    if (isGone) return
    clock.set(bidding.jpjssj, delays)
    if (isPast(bidding.jpzt)) return end()
    leave()
    seat = user.company_auth_info.token
    happens('joins')
    room = enterRoom(jpid, {
      entered() {
        happens('entered')
        // At the top, so that it doesn't cover the countdown.
        toast('已加入竞价房间，可以出价了', { position: 'top' })
        void catchUp()
      },
      refused() {
        happens('lost')
        toast('进入竞价房间失败，不能出价')
        // The room also refuses an expired login. This request then asks the user to log in.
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
    // A refused bid doesn't count, and its message may contain the refused price.
    const isRefused = news === 'bid' && !isDone(frame)
    const data = isRefused && frame.data ? { ...frame.data, currentJpjg: '' } : frame.data
    if (news === 'bid') tellBid(frame)
    // A refusal may also mean that the price has changed or that the bidding has stopped.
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
    // At the top, because a dialog follows in the middle.
    toast('竞价结束,连接已关闭', { position: 'top' })
    end()
  }

  /** Shows a toast for a new bid, or for the user's refused bid. */
  function tellBid(frame: RoomFrame) {
    // At the bottom, it could cover the amount field on small phones or above the keyboard.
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
    // Closes the confirmation dialog: the bid can't count any more.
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

  /** Reconnects after a loss. Reloads everything before the user can bid again. */
  async function refresh() {
    leave()
    happens('reloads')
    void readServerClock()
    // Gives a bid that was just sent time to arrive before the list is requested.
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
    // The list may be older than the disconnection: someone else may lead by now.
    const isOutdated = state.value === 'lost' && !bids.hasQuoted.value
    if (reason) return toast(isOutdated ? cut : reason)
    // Sends the confirmed amount, even if others bid in the meantime.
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

  /**
   * Looks for a bid without a reply in the bid list. Without the list, the user can't bid again before reconnecting.
   */
  async function missAnswer(amount: string) {
    if (!(await bids.load())) return room?.lose()
    if (state.value !== 'sent') return
    answered()
    // It may have been outbid since. A bid below the lowest allowed price is stored at that price.
    const isTaken = ({ jph, dqjpjg }: Bid, place: number) =>
      isSameId(jph, own.value) && (place === 0 || Number(dqjpjg) === Number(amount))
    if (!bids.rows.value.some(isTaken)) toast(unanswered, { duration: 3000 })
  }

  async function quote(amount: string) {
    const before = await loadQuote(jpid)
    if (before.code !== 200) return false
    // An earlier bid may have been stored although its reply was lost.
    const earlier = objection('once', before.rows[0], own.value)
    const reply = earlier ?? (await placeBid({ jpid, dqjpjg: amount }).catch(() => undefined))
    // After a refusal, the bidding may be over.
    void loadBidding()
    if (!(await bids.load())) happens('lost')
    else toast(earlier ?? (reply || bids.hasQuoted.value ? undefined : noAnswer))
    return true
  }

  /** Bids the price shown in the dialog. */
  function joinLimit() {
    const price = limit.told.value?.price
    if (price) isJoining = send(amountText(String(price)))
    limit.close()
    void refresh()
  }

  // The room would still accept bids, but without a login the app couldn't show their result.
  watch(
    () => user.hasLogin,
    (has) => {
      if (has) return
      leave()
      happens('lost')
    },
  )
  // The user has logged in again on a page above the hall.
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
