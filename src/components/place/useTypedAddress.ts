import { computed, type Ref, ref } from 'vue'

/**
 * Distinguishes a typed address from one that was filled in for a point. The latter is removed with its point; a typed
 * one stays until another is found.
 */
export function useTypedAddress(address: Ref<string>) {
  const typedText = ref('')
  /**
   * Address of the point before the user typed. If the user restores this text, it counts as the point's address again.
   */
  let own = ''
  let lastTyped: string | undefined
  const isTyped = computed(() => !!address.value && address.value === typedText.value)
  return {
    isTyped,
    /** Stores what the user types. */
    type: (text: string) => {
      if (address.value !== lastTyped) own = address.value
      address.value = lastTyped = text
      typedText.value = text === own ? '' : text
    },
    /** Sets the address of another point, empty until it is known. Returns the text that the field then shows. */
    follow: (found = '') => (address.value = own = found || (isTyped.value ? address.value : '')),
  }
}
