export interface Slice {
  name: string
  value: number
  color: string
}

const sumOf = (slices: Slice[]) => slices.reduce((sum, { value }) => sum + value, 0)

/** Returns each slice with its start and length (`share`), in percent of the ring. */
export function arcsOf(slices: Slice[]) {
  const sum = sumOf(slices)
  let end = 0
  return slices.map((slice) => {
    const start = end
    const share = sum ? (slice.value / sum) * 100 : 0
    end += share
    return { ...slice, start, share }
  })
}

/** Returns the name and share of a slice, such as "投入金额 60%". */
export function formatShare(name: string, slices: Slice[]) {
  const share = arcsOf(slices).find((arc) => arc.name === name)?.share ?? 0
  return `${name} ${Number(share.toFixed(2))}%`
}
