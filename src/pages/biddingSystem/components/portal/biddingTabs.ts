/** States by which the home tab splits its biddings, each with the codes that belong to it. */
export const biddingTabs = [
  { text: '报名中', jpzt: '2' },
  { text: '竞价中', jpzt: '3' },
  { text: '已结束', jpzt: '4,43,44,45,46,47' },
  { text: '等待竞价', jpzt: '31' },
]

/** What has something to show comes first; `counts` belong to the tabs in their order. */
export const withRowsFirst = <Tab>(tabs: Tab[], counts: number[]) => [
  ...tabs.filter((_, index) => counts[index]),
  ...tabs.filter((_, index) => !counts[index]),
]
