import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import { readServerClock } from '@/api/client/serverClock'
import { type Bid, getBidding, placeBid } from '@/api/trading/biddingCalls'
import { confirm, networkErrorText, toast } from '@/app/messages'
import { onPageShow, useNavigation } from '@/app/pageHooks'
import { entryForState } from '@/components/market/trading/biddingRules'
import { useRecord } from '@/components/page/useRecord'
import { network } from '@/device/network'
import { useUserStore } from '@/store/useUserStore'
import { formatThousands } from '@/utils/displayFormats'
import { isSameId } from '@/utils/isSameId'
import { wait } from '@/utils/wait'
import { amountText } from './bidAmounts'
import { type BidRoom, enterRoom, messageTypeOf, type RoomFrame } from './bidRoom'
import { loadOwnBid, objection } from './hallBids'
import { type HallFacts, isPast, loadDelays, loadHall } from './hallFacts'
import { type HallEvent, type HallState, nextState } from './hallState'
import { useHallBids } from './useHallBids'
import { useHallClock } from './useHallClock'
import { useThrottledCall } from './useThrottledCall'

const bidFailedText = '出价失败!当前不支持出价'
const noResultText = '没有收到出价结果，请先查看出价记录'
const stopTexts = { withdrawn: '已下架', suspended: '已中止' }
const disconnectedText = '连接已断开，请刷新页面重新连接'
/** Milliseconds to wait for the result of a bid before checking the bid list. */
const resultTimeoutMs = 10_000

const isSuccess = ({ state }: RoomFrame) => state === 'success'

/** A live bidding: current price, remaining time and the user's next bid. */
export function useBidHall(key: { id: string; jpid: string }) {
  const { jpid } = key
  const { navigateTo } = useNavigation()
  const facts = shallowRef<HallFacts>()
  const state = shallowRef<HallState>('loading')
  const applyEvent = (event: HallEvent) => (state.value = nextState(state.value, event))
  const user = useUserStore()
  /** Login token used to join the room. */
  let roomToken = user.company_auth_info.token
  let room: BidRoom | undefined
  let isDisposed = false
  let answerTimer: ReturnType<typeof setTimeout> | undefined
  /** The user has accepted the lowest price, but the bid list doesn't show it yet. */
  let isJoining = false
  /** Set while the dialog that confirms a bid is open. */
  let confirmController: AbortController | undefined

  const own = computed(() => facts.value?.bidding.bmrInfo?.jph)
  const unit = computed(() => facts.value?.bidding.jgdwText || '元')
  /** A suspended bidding may resume, so it must not be called ended. */
  const ending = computed(() => entryForState(stopTexts, facts.value?.bidding.jpzt) ?? '已结束')
  const bids = useHallBids(jpid, facts)
  const { limit } = bids
  const clock = useHallClock(jpid, end, () => void bids.follow())

  const record = useRecord(async () => {
    const reply = await loadHall(key)
    // Without the bid list, the hall would suggest an outdated price.
    if (reply.data && !isDisposed) {
      const wasLoaded = !!facts.value
      facts.value = reply.data
      if (await bids.load()) {
        bids.propose()
        enter(reply.data)
      } else if (wasLoaded) applyEvent('lost')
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
  const followBidding = useThrottledCall(loadBidding)

  /** Reloads the bids: the room sends only new events, so bids made since the hall was loaded would be missing. */
  async function catchUp() {
    const [bidding, delays] = await Promise.all([loadBidding(), loadDelays(jpid), bids.load()])
    if (bidding && delays) clock.prolong(bidding.jpjssj, delays)
    if (isJoining && state.value === 'open' && !limit.standsThere.value)
      toast(noResultText, { duration: 3000 })
    isJoining = false
  }

  function enter({ bidding, delays }: HallFacts) {
    // The user has left while it was loading.
    if (isDisposed) return
    clock.set(bidding.jpjssj, delays)
    if (isPast(bidding.jpzt)) return end()
    leave()
    roomToken = user.company_auth_info.token
    applyEvent('joins')
    room = enterRoom(jpid, {
      entered() {
        applyEvent('entered')
        // At the top, so that it doesn't cover the countdown.
        toast('已加入竞价房间，可以出价了', { position: 'top' })
        void catchUp()
      },
      refused() {
        applyEvent('lost')
        toast('进入竞价房间失败，不能出价')
        // The room also refuses expired logins. This request then asks the user to log in.
        void loadBidding()
      },
      lost(silent) {
        clearTimeout(answerTimer)
        applyEvent('lost')
        if (silent) toast(disconnectedText)
        else void loadBidding()
      },
      told: handleMessage,
    })
  }

  function handleMessage(frame: RoomFrame) {
    const messageType = messageTypeOf(frame)
    // A refused bid doesn't count, and its message may contain the refused price.
    const isRefused = messageType === 'bid' && !isSuccess(frame)
    const data = isRefused && frame.data ? { ...frame.data, currentJpjg: '' } : frame.data
    if (messageType === 'bid') showBidToast(frame)
    // A refusal may also mean that the price has changed or that the bidding has stopped.
    if (messageType === 'price' || messageType === 'bid') {
      void bids.follow()
      void followBidding()
    }
    if (!data) return
    if (messageType === 'price' || messageType === 'bid') bids.hear(data)
    if (messageType === 'bid' || messageType === 'delay' || messageType === 'end') clock.hear(data)
    const wasAtLimit = limit.isReached.value
    limit.hear(data)
    if (limit.isReached.value || wasAtLimit) bids.propose()
    if (messageType !== 'end') return
    // At the top, because a dialog follows in the middle.
    toast('竞价结束,连接已关闭', { position: 'top' })
    end()
  }

  /** Shows a toast for a new bid, or for the user's refused bid. */
  function showBidToast(frame: RoomFrame) {
    // At the bottom, it could cover the amount field on small phones or above the keyboard.
    if (isSuccess(frame)) toast('最新价格已更新！', { position: 'top', isAnnouncedByPage: true })
    else toast(frame.msg || '出价失败，请核对最新价格', { duration: 3000 })
    if (!isSuccess(frame) || isSameId(frame.data?.jph, own.value)) finishPendingBid()
  }

  function finishPendingBid() {
    clearTimeout(answerTimer)
    applyEvent('answered')
  }

  function leave() {
    room?.leave()
    room = undefined
    clearTimeout(answerTimer)
  }

  function end() {
    leave()
    // Closes the confirmation dialog: the bid can't count any more.
    confirmController?.abort()
    limit.close()
    if (state.value === 'over' || isDisposed) return
    applyEvent('ended')
    void showEndDialog()
  }

  async function showEndDialog() {
    const isConfirmed = await confirm({
      title: '提醒',
      content: `当前竞价${ending.value}!`,
      confirmText: '确定',
      singleButton: true,
    })
    if (isConfirmed) await navigateTo('/pages/biddingSystem/biddingList/index')
  }

  /** Reconnects after a loss. Reloads everything before the user can bid again. */
  async function refresh() {
    leave()
    applyEvent('reloads')
    void readServerClock()
    // Gives a bid that was just sent time to arrive before the list is requested.
    await wait(500)
    if (isDisposed) return
    await record.load()
    if (state.value === 'loading') applyEvent('lost')
  }

  function bid() {
    if (confirmController) return
    const amount = bids.entry.chosen()
    if (!amount) return
    if (limit.isReached.value) return limit.tell()
    const reason = objection(bids.standing.value.mode, bids.rows.value[0], own.value)
    // While disconnected, the list may be outdated: someone else may lead by now.
    const isOutdated = state.value === 'lost' && !bids.hasQuoted.value
    if (reason) return toast(isOutdated ? disconnectedText : reason)
    // Sends the confirmed amount, even if others bid in the meantime.
    confirmController = new AbortController()
    void confirm({
      content: `出价金额：${formatThousands(amount)} ${unit.value}?`,
      onConfirm: () => (bids.isOnce.value ? placeSingleBid(amount) : send(amount)),
      closeSignal: confirmController.signal,
    }).then(() => (confirmController = undefined))
  }

  function send(amount: string) {
    if (!room?.send(amount)) {
      toast(bidFailedText)
      return false
    }
    applyEvent('sent')
    clearTimeout(answerTimer)
    answerTimer = setTimeout(() => void checkMissingResult(amount), resultTimeoutMs)
    return true
  }

  /** Searches the bid list for a bid whose result is missing. If the list can't load, the user must reconnect first. */
  async function checkMissingResult(amount: string) {
    if (!(await bids.load())) return room?.lose()
    if (state.value !== 'sent') return
    finishPendingBid()
    // The bid may have been outbid. If below the lowest allowed price, it is stored at that price.
    const isOwnBid = ({ jph, dqjpjg }: Bid, place: number) =>
      isSameId(jph, own.value) && (place === 0 || Number(dqjpjg) === Number(amount))
    if (!bids.rows.value.some(isOwnBid)) toast(noResultText, { duration: 3000 })
  }

  async function placeSingleBid(amount: string) {
    const earlierBids = await loadOwnBid(jpid)
    if (earlierBids.code !== 200) return false
    // An earlier bid may have been stored although its reply was lost.
    const objectionText = objection('once', earlierBids.rows[0], own.value)
    const reply = objectionText ?? (await placeBid({ jpid, dqjpjg: amount }).catch(() => undefined))
    // After a refusal, the bidding may be over.
    void loadBidding()
    if (!(await bids.load())) applyEvent('lost')
    else toast(objectionText ?? (reply || bids.hasQuoted.value ? undefined : networkErrorText))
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
      applyEvent('lost')
    },
  )
  // The user has logged in again on a page above the hall.
  onPageShow(() => {
    const { token } = user.company_auth_info
    if (facts.value && token && token !== roomToken) void refresh()
  })
  const networkWatch = network.watch((type) => {
    if (type === 'none') room?.lose()
  })
  onScopeDispose(() => {
    isDisposed = true
    leave()
    confirmController?.abort()
    void networkWatch.then((stop) => stop())
  })

  return { facts, record, state, own, unit, ending, bids, limit, clock, refresh, bid, joinLimit }
}

export type BidHall = ReturnType<typeof useBidHall>
