const icon = (file: string) => `project-plenta/randomClap/${file}.png`
const kind = (name: string, file: string) => ({ name, icon: icon(`randomClapIcon/${file}`) })

/** The five groups of snapshots and the kinds in each, in display order. */
export const snapshotGroups = [
  {
    name: '乡村游',
    icon: icon('homeIndex/icon_xcyou'),
    kinds: [
      kind('地名标志', 'iocn_dmbz'),
      kind('旅游景点', 'iocn_lvljd'),
      kind('乡村体验', 'iocn_xcty'),
      kind('名胜古迹', 'iocn_msgj'),
      kind('古树民俗', 'iocn_gsms'),
      kind('民间传说', 'iocn_mjcs'),
    ],
  },
  {
    name: '乡村购',
    icon: icon('homeIndex/icon_xcgou'),
    kinds: [
      kind('主要农产品', 'iocn_zyncp'),
      kind('地方特产', 'ionc_dftc'),
      kind('集市作坊', 'iocn_jszf'),
    ],
  },
  {
    name: '乡村管理',
    icon: icon('homeIndex/icon_xcgl'),
    kinds: [
      kind('水库湖河', 'iocn_skhh'),
      kind('森林草原', 'iocn_slcy'),
      kind('养老机构', 'iocn_yljg'),
      kind('学校', 'iocn_xuex'),
      kind('基层组织', 'iocn_jczz'),
      kind('民间偏方', 'icon_mjpf'),
    ],
  },
  {
    name: '乡村食宿',
    icon: icon('homeIndex/icon_xczshu'),
    kinds: [kind('乡村美食', 'iocn_meishu'), kind('乡村民宿', 'iocn_shisu2')],
  },
  {
    name: '宗教场所',
    icon: icon('homeIndex/zongjiaochangsuo'),
    kinds: [
      kind('佛教', 'fojiao'),
      kind('道教', 'daojiao'),
      kind('伊斯兰教', 'yisilanjiao'),
      kind('天主教', 'tianzhujiao'),
      kind('基督教', 'jidujiao'),
    ],
  },
]

/** Returns the group of a kind; undefined for an unknown name. */
export const groupOf = (kindName: string) =>
  snapshotGroups.find(({ kinds }) => kinds.some(({ name }) => name === kindName))?.name

/** Filter by a group or by one kind, never both. */
export interface SnapshotKind {
  clapType?: string
  nextLevel?: string
}

export const distances = ['1公里', '5公里', '10公里'].map((value) => ({ text: value, value }))

/** Sort orders. Without one, the server sorts by its own recommendation. */
export const snapshotOrders = [
  { text: '评论次数优先', value: 'comment' },
  { text: '收藏次数优先', value: 'collect' },
  { text: '好评优先', value: 'good' },
] as const
