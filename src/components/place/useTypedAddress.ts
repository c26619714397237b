import { computed, type Ref, ref } from 'vue'

/**
 * Tracks whether an address was typed or filled in for a point. A new point clears a filled-in address; a typed one
 * stays until another is found.
 */
export function useTypedAddress(address: Ref<string>) {
  const typedText = ref('')
  /**
   * Address of the point before the user typed. If the user restores this text, it counts as the point's address again.
   */
  let pointAddress = ''
  let lastTyped: string | undefined
  const isTyped = computed(() => !!address.value && address.value === typedText.value)
  return {
    isTyped,
    /** Stores what the user types. */
    type: (text: string) => {
      if (address.value !== lastTyped) pointAddress = address.value
      address.value = lastTyped = text
      typedText.value = text === pointAddress ? '' : text
    },
    /** Sets the address of another point, empty until it is known. Returns the text that the field then shows. */
    follow: (found = '') =>
      (address.value = pointAddress = found || (isTyped.value ? address.value : '')),
  }
}
