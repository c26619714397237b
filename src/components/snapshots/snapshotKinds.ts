/** What people photograph in a village: five groups and the kinds of each, in the order shown. */
export const snapshotKinds = {
  乡村游: ['旅游景点', '乡村体验', '名胜古迹', '古树民俗', '民间传说', '地名标志'],
  乡村购: ['主要农产品', '地方特产', '集市作坊'],
  乡村管理: ['水库湖河', '森林草原', '养老机构', '学校', '基层组织', '民间偏方'],
  乡村食宿: ['乡村美食', '乡村民宿'],
  宗教场所: ['佛教', '道教', '伊斯兰教', '天主教', '基督教'],
}

/** A group or one kind, never both: a list is narrowed by either. */
export interface SnapshotKind {
  clapType?: string
  nextLevel?: string
}

export const distances = ['1公里', '5公里', '10公里'].map((value) => ({ text: value, value }))

/** Without one of these the server recommends. */
export const snapshotOrders = [
  { text: '评论次数优先', value: 'comment' },
  { text: '收藏次数优先', value: 'collect' },
  { text: '好评优先', value: 'good' },
] as const
