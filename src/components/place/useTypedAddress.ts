import { computed, type Ref, ref } from 'vue'

/**
 * Tracks whether the user typed an address, or whether it belongs to a point on the map. A new point clears the
 * previous point's address; a typed one stays until the new point's address is known.
 */
export function useTypedAddress(address: Ref<string>) {
  const typedText = ref('')
  /** The point's address before the user changed it. If the user restores this text, it no longer counts as typed. */
  let pointAddress = ''
  let lastTyped: string | undefined
  const isTyped = computed(() => !!address.value && address.value === typedText.value)
  return {
    isTyped,
    /** Stores what the user types. */
    typeText: (text: string) => {
      if (address.value !== lastTyped) pointAddress = address.value
      address.value = lastTyped = text
      typedText.value = text === pointAddress ? '' : text
    },
    /** Sets the address of another point, empty until it is known. Returns the text that the field then shows. */
    setPointAddress: (newAddress = '') =>
      (address.value = pointAddress = newAddress || (isTyped.value ? address.value : '')),
  }
}
