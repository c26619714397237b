import { type ComputedRef, ref, watch } from 'vue'
import { toast } from '@/app/messages'
import { amountText, type Standing, tested } from './bidAmounts'

/** The amount that the user is about to bid: offered to him, changed by steps, or typed. */
export function useBidEntry(standing: ComputedRef<Standing>) {
  const text = ref('')
  /** While the user types, no news changes the amount under his fingers. */
  const isTyping = ref(false)
  let hasFault = false
  /** When the last test put another amount in place of the user's. */
  let changedAt = -Infinity

  function test() {
    const { amount, fault } = tested(text.value, standing.value)
    text.value = amount
    hasFault = !!fault
    if (!fault) return
    changedAt = performance.now()
    toast(fault)
  }
  watch(isTyping, (typing) => {
    if (!typing) test()
  })

  function offer(amount: string) {
    if (isTyping.value) return
    text.value = amount
    hasFault = false
  }

  function change(next: (entry: string, standing: Standing) => string) {
    hasFault = false
    changedAt = -Infinity
    text.value = next(text.value, standing.value)
  }

  /** What a tap on the button bids; nothing while the amount is not what the user has seen. */
  function chosen() {
    // Some phones leave the field in use when a button is tapped.
    if (isTyping.value || hasFault) test()
    // The tap that ended the typing has changed the amount: the user shall see it first.
    if (hasFault || performance.now() - changedAt < 500) return undefined
    return (text.value = amountText(text.value))
  }

  return { text, isTyping, offer, change, chosen }
}
