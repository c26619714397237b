import { facility, platform } from './facility'

interface SpeechFacility {
  /** Reads a Chinese text aloud and stops any earlier one. Resolves when the reading ends or is stopped. */
  read: (text: string) => Promise<void>
  stop: () => Promise<void>
}

const maxPortionLength = 200

/** Splits a text into portions of a few sentences: speech engines refuse long texts or fall silent within them. */
export function portionsOf(text: string) {
  const portions: string[] = []
  const sentence = new RegExp(`[^。！？；\\n]{1,${maxPortionLength}}[。！？；\\n]*`, 'g')
  for (const [next] of text.matchAll(sentence)) {
    if (!next.trim()) continue
    const last = portions.at(-1)
    if (last !== undefined && last.length + next.length <= maxPortionLength)
      portions[portions.length - 1] = last + next
    else portions.push(next)
  }
  return portions
}

async function createFacility(): Promise<SpeechFacility> {
  const { TextToSpeech } = await import('@capacitor-community/text-to-speech')
  let currentReading: AbortController | undefined
  const stop = async () => {
    if (!currentReading) return
    currentReading.abort()
    currentReading = undefined
    await TextToSpeech.stop()
  }
  return {
    async read(text) {
      await stop()
      const abortController = (currentReading = new AbortController())
      // Android's engine never reports that it was stopped.
      const stopped = new Promise<void>((resolve) =>
        abortController.signal.addEventListener('abort', () => resolve()),
      )
      const rate = platform() === 'android' ? 1 : 0.7
      try {
        for (const portion of portionsOf(text)) {
          const spoken = TextToSpeech.speak({ text: portion, lang: 'zh-CN', rate })
          await Promise.race([spoken, stopped])
          if (abortController.signal.aborted) return
        }
      } finally {
        if (currentReading === abortController) currentReading = undefined
      }
    },
    stop,
  }
}

export const speech = facility<SpeechFacility>({ native: createFacility, browser: createFacility })
