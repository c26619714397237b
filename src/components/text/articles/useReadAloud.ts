import { onScopeDispose, ref } from 'vue'
import { toast } from '@/app/messages'
import { speech } from '@/device/speech'
import { toPlainText } from './plainText'

/** Reads an article aloud. `toggle` starts from the beginning or stops; closing the page also stops the speech. */
export function useReadAloud(html: () => string) {
  const isSpeaking = ref(false)
  let latestReadingId = 0

  async function start() {
    const text = toPlainText(html())
    if (!text.trim()) return
    const readingId = ++latestReadingId
    isSpeaking.value = true
    try {
      await speech.read(text)
    } catch (cause) {
      console.warn(cause)
      if (readingId === latestReadingId) toast('这台手机暂时不能朗读')
    }
    // If the user has started another reading meanwhile, its state must not be reset.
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
