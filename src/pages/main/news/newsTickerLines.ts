/** Places of the two lines that the ticker shows. */
export type LinePair = [number, number]

/** The lines go around the list in pairs; of a single one, both show it. */
export const linesAfter = ([, second]: LinePair, count: number): LinePair => [
  (second + 1) % count,
  (second + 2) % count,
]
