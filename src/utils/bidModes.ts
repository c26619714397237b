/** Names of the bidding modes, by code (`jpfs`). */
export const bidModes: Partial<Record<string, string>> = {
  1: '加价竞价',
  2: '降价竞价',
  3: '一次性报价竞价',
  4: '密封报价竞价',
}
