import { facility, platform } from './facility'

interface SpeechFacility {
  /** Reads a Chinese text aloud and stops any earlier one. Resolves when the reading ends or is stopped. */
  read: (text: string) => Promise<void>
  stop: () => Promise<void>
}

const longest = 200

/** Splits a text into portions of a few sentences: speech engines refuse long texts or fall silent within them. */
export function portionsOf(text: string) {
  const portions: string[] = []
  const sentence = new RegExp(`[^。！？；\\n]{1,${longest}}[。！？；\\n]*`, 'g')
  for (const [next] of text.matchAll(sentence)) {
    if (!next.trim()) continue
    const last = portions.at(-1)
    if (last !== undefined && last.length + next.length <= longest)
      portions[portions.length - 1] = last + next
    else portions.push(next)
  }
  return portions
}

async function reader(): Promise<SpeechFacility> {
  const { TextToSpeech } = await import('@capacitor-community/text-to-speech')
  let reading: AbortController | undefined
  const stop = async () => {
    if (!reading) return
    reading.abort()
    reading = undefined
    await TextToSpeech.stop()
  }
  return {
    async read(text) {
      await stop()
      const mine = (reading = new AbortController())
      // Android's engine never reports that it was stopped.
      const stopped = new Promise<void>((resolve) =>
        mine.signal.addEventListener('abort', () => resolve()),
      )
      const rate = platform() === 'android' ? 1 : 0.7
      try {
        for (const portion of portionsOf(text)) {
          const spoken = TextToSpeech.speak({ text: portion, lang: 'zh-CN', rate })
          await Promise.race([spoken, stopped])
          if (mine.signal.aborted) return
        }
      } finally {
        if (reading === mine) reading = undefined
      }
    },
    stop,
  }
}

export const speech = facility<SpeechFacility>({ native: reader, browser: reader })
