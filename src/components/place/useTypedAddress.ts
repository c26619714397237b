import { computed, type Ref, ref } from 'vue'

/**
 * Tells an address that the user typed from one that was filled in for a point. The second goes with its point; the
 * first stays until another is found.
 */
export function useTypedAddress(address: Ref<string>) {
  const typedText = ref('')
  /** What the point was called before he typed: whoever takes his words back has the point's own address again. */
  let own = ''
  let lastTyped: string | undefined
  const isTyped = computed(() => !!address.value && address.value === typedText.value)
  return {
    isTyped,
    /** Takes what the user types. */
    type: (text: string) => {
      if (address.value !== lastTyped) own = address.value
      address.value = lastTyped = text
      typedText.value = text === own ? '' : text
    },
    /** Takes the address of another point, an empty one until it is known. Tells what stands there then. */
    follow: (found = '') => (address.value = own = found || (isTyped.value ? address.value : '')),
  }
}
