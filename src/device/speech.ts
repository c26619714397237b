import { facility, platform } from './facility'

interface SpeechFacility {
  /** Reads a Chinese text aloud and stops any earlier one. Resolves when the reading ends or is stopped. */
  read: (text: string) => Promise<void>
  stop: () => Promise<void>
}

const maxPortionLength = 200

/** Splits a text into short portions, since speech engines refuse long texts or stop in the middle. */
export function splitText(text: string) {
  const portions: string[] = []
  const sentencePattern = new RegExp(`[^。！？；\\n]{1,${maxPortionLength}}[。！？；\\n]*`, 'g')
  for (const [sentence] of text.matchAll(sentencePattern)) {
    if (!sentence.trim()) continue
    const lastPortion = portions.at(-1)
    if (lastPortion !== undefined && lastPortion.length + sentence.length <= maxPortionLength)
      portions[portions.length - 1] = lastPortion + sentence
    else portions.push(sentence)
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
      const stopPreviousReading = stop()
      const abortController = (currentReading = new AbortController())
      await stopPreviousReading
      // Android's engine never reports that it was stopped.
      const stopPromise = new Promise<void>((resolve) =>
        abortController.signal.addEventListener('abort', () => resolve()),
      )
      const rate = platform() === 'android' ? 1 : 0.7
      try {
        for (const portion of splitText(text)) {
          if (abortController.signal.aborted) return
          const speechPromise = TextToSpeech.speak({ text: portion, lang: 'zh-CN', rate })
          await Promise.race([speechPromise, stopPromise])
        }
      } finally {
        if (currentReading === abortController) currentReading = undefined
      }
    },
    stop,
  }
}

export const speech = facility<SpeechFacility>({ native: createFacility, browser: createFacility })
