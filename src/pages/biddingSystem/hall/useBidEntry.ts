import { type ComputedRef, ref, watch } from 'vue'
import { toast } from '@/app/messages'
import { amountText, type Standing, validateAmount } from './bidAmounts'

/** The amount of the next bid: suggested, changed with "+" and "−", or typed. */
export function useBidEntry(standing: ComputedRef<Standing>) {
  const text = ref('')
  /** While the user is typing, new bids don't change the amount. */
  const isTyping = ref(false)
  let hasError = false
  /** Time when validation last replaced the user's amount. */
  let correctedAt = -Infinity

  function validate() {
    const { amount, fault } = validateAmount(text.value, standing.value)
    text.value = amount
    hasError = !!fault
    if (!fault) return
    correctedAt = performance.now()
    toast(fault)
  }
  watch(isTyping, (typing) => {
    if (!typing) validate()
  })

  function offer(amount: string) {
    if (isTyping.value) return
    text.value = amount
    hasError = false
  }

  function change(next: (entry: string, standing: Standing) => string) {
    hasError = false
    correctedAt = -Infinity
    text.value = next(text.value, standing.value)
  }

  /** Returns the amount to bid; undefined if it was just corrected and the user hasn't seen it yet. */
  function chosen() {
    // On some phones, the field keeps focus when a button is tapped.
    if (isTyping.value || hasError) validate()
    // The tap that ended typing also corrected the amount: let the user see it before bidding.
    if (hasError || performance.now() - correctedAt < 500) return undefined
    return (text.value = amountText(text.value))
  }

  return { text, isTyping, offer, change, chosen }
}
