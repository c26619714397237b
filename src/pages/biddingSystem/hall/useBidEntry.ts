import { type ComputedRef, ref, watch } from 'vue'
import { toast } from '@/app/messages'
import { type BidContext, formatBidAmount, validateAmount } from './bidAmounts'

/** The amount of the next bid: suggested, changed with "+" and "−", or typed. */
export function useBidEntry(context: ComputedRef<BidContext>) {
  const text = ref('')
  /** Whether the field has focus. New bids don't change the amount then. */
  const isTyping = ref(false)
  let hasError = false
  /** Time when validation last replaced the user's amount. */
  let correctedAt = -Infinity

  function validate() {
    const { amount, errorText } = validateAmount(text.value, context.value)
    text.value = amount
    hasError = !!errorText
    if (!errorText) return
    correctedAt = performance.now()
    toast(errorText)
  }
  watch(isTyping, (typing) => {
    if (!typing) validate()
  })

  function suggest(amount: string) {
    if (isTyping.value) return
    text.value = amount
    hasError = false
  }

  function change(getNewAmount: (entry: string, context: BidContext) => string) {
    hasError = false
    correctedAt = -Infinity
    text.value = getNewAmount(text.value, context.value)
  }

  /** Returns the amount to bid; undefined if it is invalid or has just been corrected. */
  function getValidAmount() {
    // On some phones, the field keeps focus when a button is tapped.
    if (isTyping.value || hasError) validate()
    // The tap that ended typing also corrected the amount: let the user see it before bidding.
    if (hasError || performance.now() - correctedAt < 500) return undefined
    return (text.value = formatBidAmount(text.value))
  }

  return { text, isTyping, suggest, change, getValidAmount }
}
