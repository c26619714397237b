/** A legal document is a list of blocks, drawn by `LegalDocument`. */
export type Block =
  | { kind: 'chapter' | 'paragraph' | 'clause'; text: string }
  | { kind: 'list'; lines: string[]; bullets?: boolean }

export const chapter = (text: string): Block => ({ kind: 'chapter', text })
export const paragraph = (text: string): Block => ({ kind: 'paragraph', text })
export const clause = (text: string): Block => ({ kind: 'clause', text })
export const bullets = (...lines: string[]): Block => ({ kind: 'list', lines, bullets: true })
export const plainLines = (...lines: string[]): Block => ({ kind: 'list', lines })

const mark = '__'
export const emphasise = (words: string) => mark + words + mark

interface TextPart {
  text: string
  kind: 'plain' | 'emphasised' | 'link'
}

/** Splits a line of a list into plain text, emphasised text and links. */
export const partsOf = (text: string): TextPart[] =>
  text
    .split(/(__.+?__|https:\/\/[\w./-]+)/)
    .filter(Boolean)
    .map((part) => {
      if (part.startsWith(mark)) return { kind: 'emphasised', text: part.slice(2, -2) }
      return { kind: part.startsWith('https://') ? 'link' : 'plain', text: part }
    })
