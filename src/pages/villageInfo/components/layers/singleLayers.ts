/** How the maps of a single layer speak of its records. */
interface SingleLayer {
  search: string
  empty: string
  /** Nobody deletes a listing. */
  question?: string
  deleted?: string
}

export const singleLayers = {
  1: {
    search: '搜索文旅信息',
    empty: '暂无文旅信息',
    question: '确定删除此文旅信息吗？',
    deleted: '文旅信息已删除',
  },
  2: {
    search: '搜索资产资源信息',
    empty: '暂无资源信息',
    question: '确定删除此资源信息吗？',
    deleted: '资源已删除',
  },
  3: {
    search: '搜索规划信息',
    empty: '暂无规划信息',
    question: '确定删除此规划信息吗？',
    deleted: '规划已删除',
  },
  4: { search: '搜索产权信息', empty: '暂无产权信息' },
} satisfies Record<number, SingleLayer>
