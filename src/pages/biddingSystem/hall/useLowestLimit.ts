import { computed, type ShallowRef, shallowRef } from 'vue'
import type { Bid } from '@/api/trading/biddingCalls'
import type { RoomMessage } from './bidRoom'
import type { HallFacts } from './hallFacts'
import {
  getLimitBidders,
  getLimitMessageType,
  type LimitMessageType,
  unreachedLimit,
  updateLimit,
} from './lowestLimit'

/** The lowest allowed price in `down` mode: who has bid it, and which message the user sees about it. */
export function useLowestLimit(
  facts: ShallowRef<HallFacts | undefined>,
  bids: Readonly<ShallowRef<Bid[]>>,
) {
  const limit = shallowRef(unreachedLimit)
  /** Content of the open dialog. Accepting it bids the price shown, even if the room sends another one meanwhile. */
  const dialogMessage = shallowRef<{ messageType: LimitMessageType; price: number }>()
  const ownNumber = computed(() => facts.value?.bidding.bmrInfo?.jph)
  const isDown = computed(() => facts.value?.mode === 'down')
  /** No lower bid is possible: other bidders can only match the price. */
  const isReached = computed(() => isDown.value && limit.value.isReached)
  const limitBidders = computed(() =>
    isDown.value ? getLimitBidders(limit.value, bids.value) : [],
  )
  const isUserAtLimit = computed(
    () => getLimitMessageType(limitBidders.value, ownNumber.value) !== 'invited',
  )

  return {
    dialogMessage,
    isReached,
    limitBidders,
    isUserAtLimit,
    price: computed(() => limit.value.price),
    handleMessage: (messageData: NonNullable<RoomMessage['data']>) =>
      (limit.value = updateLimit(limit.value, messageData, bids.value)),
    openDialog: () =>
      (dialogMessage.value = {
        messageType: getLimitMessageType(limitBidders.value, ownNumber.value),
        price: limit.value.price,
      }),
    closeDialog: () => (dialogMessage.value = undefined),
  }
}
