import { onScopeDispose, ref } from 'vue'
import { toast } from '@/app/messages'
import { speech } from '@/device/speech'
import { plainText } from './plainText'

/** Reads an article aloud until its page closes. A second tap stops; the next one starts from the beginning. */
export function useReadAloud(html: () => string) {
  const isSpeaking = ref(false)
  let latestReadingId = 0

  async function start() {
    const text = plainText(html())
    if (!text.trim()) return
    const readingId = ++latestReadingId
    isSpeaking.value = true
    try {
      await speech.read(text)
    } catch (cause) {
      console.warn(cause)
      if (readingId === latestReadingId) toast('这台手机暂时不能朗读')
    }
    // The end of an earlier reading must not reset the state of the current one.
    if (readingId === latestReadingId) isSpeaking.value = false
  }

  function stop() {
    if (!isSpeaking.value) return
    latestReadingId++
    isSpeaking.value = false
    speech.stop().catch(console.warn)
  }

  onScopeDispose(stop)
  return { isSpeaking, toggle: () => (isSpeaking.value ? stop() : void start()) }
}
