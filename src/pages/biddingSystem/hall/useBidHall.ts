import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import { readServerClock } from '@/api/client/serverClock'
import { type Bid, getBidding, placeBid } from '@/api/trading/biddingCalls'
import { confirm, networkErrorText, toast } from '@/app/messages'
import { onPageShow, useNavigation } from '@/app/pageHooks'
import { getEntryForState } from '@/components/market/trading/biddingRules'
import { useRecord } from '@/components/page/useRecord'
import { network } from '@/device/network'
import { useUserStore } from '@/store/useUserStore'
import { formatThousands } from '@/utils/displayFormats'
import { isSameId } from '@/utils/isSameId'
import { wait } from '@/utils/wait'
import { formatBidAmount } from './bidAmounts'
import { type BidRoom, enterRoom, getMessageType, type RoomMessage } from './bidRoom'
import { getBidObjection, loadOwnBid } from './hallBids'
import { type HallFacts, isPast, loadExtensions, loadHall } from './hallFacts'
import { getNextState, type HallEvent, type HallState } from './hallState'
import { useHallBids } from './useHallBids'
import { useHallClock } from './useHallClock'
import { useThrottledCall } from './useThrottledCall'

const bidFailedText = '出价失败!当前不支持出价'
const noResultText = '没有收到出价结果，请先查看出价记录'
const stopTexts = { withdrawn: '已下架', suspended: '已中止' }
const disconnectedText = '连接已断开，请刷新页面重新连接'
/** Milliseconds to wait for the result of a bid before checking the bid list. */
const resultTimeoutMs = 10_000

const isSuccess = ({ state }: RoomMessage) => state === 'success'

/** A live bidding: current price, remaining time and the user's next bid. */
export function useBidHall(ids: { id: string; jpid: string }) {
  const { jpid } = ids
  const { navigateTo } = useNavigation()
  const facts = shallowRef<HallFacts>()
  const state = shallowRef<HallState>('loading')
  const applyEvent = (event: HallEvent) => (state.value = getNextState(state.value, event))
  const user = useUserStore()
  /** Login token used to join the room. */
  let roomToken = user.company_auth_info.token
  let room: BidRoom | undefined
  let isDisposed = false
  let resultTimer: ReturnType<typeof setTimeout> | undefined
  /** The user has accepted the lowest price, but the bid list doesn't show it yet. */
  let isAcceptingLimit = false
  /** Set while the dialog that confirms a bid is open. */
  let confirmController: AbortController | undefined

  const ownNumber = computed(() => facts.value?.bidding.bmrInfo?.jph)
  const unit = computed(() => facts.value?.bidding.jgdwText || '元')
  /** Why nobody can bid any more. A suspended bidding may resume, so the text must not call it ended. */
  const endText = computed(() => getEntryForState(stopTexts, facts.value?.bidding.jpzt) ?? '已结束')
  const bids = useHallBids(jpid, facts)
  const { limit } = bids
  const clock = useHallClock(jpid, endBidding, () => void bids.loadThrottled())

  const record = useRecord(async () => {
    const reply = await loadHall(ids)
    // Without the bid list, the hall would suggest an outdated price.
    if (reply.data && !isDisposed) {
      const wasLoaded = !!facts.value
      facts.value = reply.data
      if (await bids.load()) {
        bids.suggestNextBid()
        joinRoom(reply.data)
      } else if (wasLoaded) applyEvent('lost')
      else {
        facts.value = undefined
        throw new Error('The bids could not be loaded')
      }
    }
    return reply
  })

  /** Reloads the bidding, because it may have been stopped early. */
  async function loadBidding() {
    const { data } = (await getBidding(jpid).catch(() => undefined)) ?? {}
    if (!data || !facts.value) return
    // With an expired login, the server sends no bidder number: without the old one, the user's own bids would look
    // like someone else's.
    const bmrInfo = data.bmrInfo?.jph ? data.bmrInfo : facts.value.bidding.bmrInfo
    facts.value = { ...facts.value, bidding: { ...data, bmrInfo } }
    if (isPast(data.jpzt)) endBidding()
    return data
  }
  const loadBiddingThrottled = useThrottledCall(loadBidding)

  /**
   * Reloads the bidding, its extensions and the bids: they may have changed since the hall was loaded, and the room
   * doesn't repeat earlier events.
   */
  async function catchUp() {
    const [bidding, extensions] = await Promise.all([
      loadBidding(),
      loadExtensions(jpid),
      bids.load(),
    ])
    if (bidding && extensions) clock.applyLoadedEndTime(bidding.jpjssj, extensions)
    if (isAcceptingLimit && state.value === 'open' && !limit.isUserAtLimit.value)
      toast(noResultText, { duration: 3000 })
    isAcceptingLimit = false
  }

  function joinRoom({ bidding, extensions }: HallFacts) {
    // The user has left the page while the hall was loading.
    if (isDisposed) return
    clock.setEndTime(bidding.jpjssj, extensions)
    if (isPast(bidding.jpzt)) return endBidding()
    leaveRoom()
    roomToken = user.company_auth_info.token
    applyEvent('joins')
    room = enterRoom(jpid, {
      onEntered() {
        applyEvent('entered')
        // At the top, so that it doesn't cover the countdown.
        if (!bids.hasPlacedOnlyBid.value) toast('已加入竞价房间，可以出价了', { position: 'top' })
        void catchUp()
      },
      onRefused() {
        applyEvent('lost')
        toast('进入竞价房间失败，不能出价')
        // The room also refuses expired logins. This request then opens the login page.
        void loadBidding()
      },
      onLost(isDetectedByApp) {
        clearTimeout(resultTimer)
        applyEvent('lost')
        if (isDetectedByApp) toast(disconnectedText)
        else void loadBidding()
      },
      onMessage: handleMessage,
    })
  }

  function handleMessage(message: RoomMessage) {
    const messageType = getMessageType(message)
    // A refused bid doesn't count, and its message may contain the refused price.
    const isRefused = messageType === 'bid' && !isSuccess(message)
    const data = isRefused && message.data ? { ...message.data, currentJpjg: '' } : message.data
    if (messageType === 'bid') showBidToast(message)
    // A refusal may also mean that the price has changed or that the bidding has stopped.
    if (messageType === 'price' || messageType === 'bid') {
      void bids.loadThrottled()
      void loadBiddingThrottled()
    }
    if (!data) return
    if (messageType === 'price' || messageType === 'bid') bids.handleMessage(data)
    if (messageType === 'bid' || messageType === 'delay' || messageType === 'end')
      clock.handleMessage(data)
    const wasAtLimit = limit.isReached.value
    limit.handleMessage(data)
    if (limit.isReached.value || wasAtLimit) bids.suggestNextBid()
    if (messageType !== 'end') return
    // At the top, because a dialog then opens in the middle of the screen.
    toast('竞价结束,连接已关闭', { position: 'top' })
    endBidding()
  }

  /** Shows a toast for a new bid, or for the user's refused bid. */
  function showBidToast(message: RoomMessage) {
    // At the bottom, it could cover the amount field on small phones or above the keyboard.
    if (isSuccess(message)) toast('最新价格已更新！', { position: 'top', isAnnouncedByPage: true })
    else toast(message.msg || '出价失败，请核对最新价格', { duration: 3000 })
    if (!isSuccess(message) || isSameId(message.data?.jph, ownNumber.value)) finishPendingBid()
  }

  function finishPendingBid() {
    clearTimeout(resultTimer)
    applyEvent('answered')
  }

  function leaveRoom() {
    room?.leave()
    room = undefined
    clearTimeout(resultTimer)
  }

  function endBidding() {
    leaveRoom()
    // Closes the confirmation dialog: the bid can't count any more.
    confirmController?.abort()
    limit.closeDialog()
    if (state.value === 'over' || isDisposed) return
    applyEvent('ended')
    void showEndDialog()
  }

  async function showEndDialog() {
    const isConfirmed = await confirm({
      title: '提醒',
      content: `当前竞价${endText.value}!`,
      confirmText: '确定',
      singleButton: true,
    })
    if (isConfirmed) await navigateTo('/pages/biddingSystem/biddingList/index')
  }

  /** Reloads everything, then connects to the room again, so that the user can bid. */
  async function refresh() {
    leaveRoom()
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
    const amount = bids.entry.getValidAmount()
    if (!amount) return
    if (limit.isReached.value) return limit.openDialog()
    const reason = getBidObjection(bids.context.value.mode, bids.rows.value[0], ownNumber.value)
    // While disconnected, the list may be outdated: someone else may lead by now.
    const isOutdated = state.value === 'lost' && !bids.hasPlacedOnlyBid.value
    if (reason) return toast(isOutdated ? disconnectedText : reason)
    // Sends the confirmed amount, even if others bid in the meantime.
    confirmController = new AbortController()
    void confirm({
      content: `出价金额：${formatThousands(amount)} ${unit.value}?`,
      async onConfirm() {
        if (bids.isOnce.value) return placeSingleBid(amount)
        // Closes the dialog even if the connection is lost, because it covers the button that reconnects.
        sendBid(amount)
      },
      closeSignal: confirmController.signal,
    }).then(() => (confirmController = undefined))
  }

  function sendBid(amount: string) {
    if (!room?.send(amount)) {
      toast(bidFailedText)
      return false
    }
    applyEvent('sent')
    clearTimeout(resultTimer)
    resultTimer = setTimeout(() => void checkMissingResult(amount), resultTimeoutMs)
    return true
  }

  /** Searches the bid list for a bid whose result is missing. If the list can't load, the user must reconnect first. */
  async function checkMissingResult(amount: string) {
    if (!(await bids.load())) return room?.closeAsLost()
    if (state.value !== 'sent') return
    finishPendingBid()
    // Also search below the first row: the bid may already have been outbid. The first row may have another amount,
    // because the server raises a bid below the lowest allowed price to that price.
    const isOwnBid = ({ jph, dqjpjg }: Bid, index: number) =>
      isSameId(jph, ownNumber.value) && (index === 0 || Number(dqjpjg) === Number(amount))
    if (!bids.rows.value.some(isOwnBid)) toast(noResultText, { duration: 3000 })
  }

  async function placeSingleBid(amount: string) {
    const earlierBids = await loadOwnBid(jpid)
    if (earlierBids.code !== 200) return false
    // An earlier bid may have been stored although its reply was lost.
    const objectionText = getBidObjection('once', earlierBids.rows[0], ownNumber.value)
    const reply = objectionText
      ? undefined
      : await placeBid({ jpid, dqjpjg: amount }).catch(() => undefined)
    // After a refusal, the bidding may be over.
    void loadBidding()
    if (!(await bids.load())) applyEvent('lost')
    else if (objectionText) toast(objectionText)
    // A phone repeats the request by itself if its response is lost: this toast then replaces the refusal.
    else if (bids.hasPlacedOnlyBid.value) toast(reply?.code === 200 ? undefined : '出价成功')
    else if (!reply) toast(networkErrorText)
    return true
  }

  /** Accepts the lowest allowed price: bids the price shown in the dialog. */
  function acceptLimit() {
    const price = limit.dialogMessage.value?.price
    if (price) isAcceptingLimit = sendBid(formatBidAmount(String(price)))
    limit.closeDialog()
    void refresh()
  }

  // Without a login, users mustn't bid, but the room would still accept their bids.
  watch(
    () => user.hasLogin,
    (hasLogin) => {
      if (hasLogin) return
      leaveRoom()
      applyEvent('lost')
    },
  )
  // Enters the room with the new token if the user has logged in again on another page.
  onPageShow(() => {
    const { token } = user.company_auth_info
    if (facts.value && token && token !== roomToken) void refresh()
  })
  const networkWatch = network.watch((type) => {
    if (type === 'none') room?.closeAsLost()
  })
  onScopeDispose(() => {
    isDisposed = true
    leaveRoom()
    confirmController?.abort()
    void networkWatch.then((stop) => stop())
  })

  return {
    facts,
    record,
    state,
    ownNumber,
    unit,
    endText,
    bids,
    limit,
    clock,
    refresh,
    bid,
    acceptLimit,
  }
}

export type BidHall = ReturnType<typeof useBidHall>
