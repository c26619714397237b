/** Indexes of the two articles that the ticker shows. */
export type LinePair = [number, number]

/** Returns the next pair. After the last article comes the first one again. A single article fills both lines. */
export const getNextLines = ([, second]: LinePair, count: number): LinePair => [
  (second + 1) % count,
  (second + 2) % count,
]
