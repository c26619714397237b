/** Part of a legal document. `LegalDocument` renders a list of blocks. */
export type Block =
  | { kind: 'chapter' | 'paragraph' | 'clause'; text: string }
  | { kind: 'list'; lines: string[]; bullets?: boolean }

export const chapter = (text: string): Block => ({ kind: 'chapter', text })
export const paragraph = (text: string): Block => ({ kind: 'paragraph', text })
export const clause = (text: string): Block => ({ kind: 'clause', text })
export const bullets = (...lines: string[]): Block => ({ kind: 'list', lines, bullets: true })
export const plainLines = (...lines: string[]): Block => ({ kind: 'list', lines })

const emphasisMark = '__'
export const emphasise = (text: string) => emphasisMark + text + emphasisMark

interface TextPart {
  text: string
  kind: 'plain' | 'emphasised' | 'link'
}

/** Splits a line of a list into plain text, emphasised text and links. */
export const splitIntoParts = (text: string): TextPart[] =>
  text
    .split(/(__.+?__|https:\/\/[\w./-]+)/)
    .filter(Boolean)
    .map((part) => {
      if (part.startsWith(emphasisMark)) return { kind: 'emphasised', text: part.slice(2, -2) }
      return { kind: part.startsWith('https://') ? 'link' : 'plain', text: part }
    })
