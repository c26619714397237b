const buildIconPath = (file: string) => `project-plenta/randomClap/${file}.png`
const createKind = (name: string, file: string) => ({
  name,
  icon: buildIconPath(`randomClapIcon/${file}`),
})

/** The five groups of snapshots and the kinds in each, in the usual display order. */
export const snapshotGroups = [
  {
    name: '乡村游',
    icon: buildIconPath('homeIndex/icon_xcyou'),
    kinds: [
      createKind('地名标志', 'iocn_dmbz'),
      createKind('旅游景点', 'iocn_lvljd'),
      createKind('乡村体验', 'iocn_xcty'),
      createKind('名胜古迹', 'iocn_msgj'),
      createKind('古树民俗', 'iocn_gsms'),
      createKind('民间传说', 'iocn_mjcs'),
    ],
  },
  {
    name: '乡村购',
    icon: buildIconPath('homeIndex/icon_xcgou'),
    kinds: [
      createKind('主要农产品', 'iocn_zyncp'),
      createKind('地方特产', 'ionc_dftc'),
      createKind('集市作坊', 'iocn_jszf'),
    ],
  },
  {
    name: '乡村管理',
    icon: buildIconPath('homeIndex/icon_xcgl'),
    kinds: [
      createKind('水库湖河', 'iocn_skhh'),
      createKind('森林草原', 'iocn_slcy'),
      createKind('养老机构', 'iocn_yljg'),
      createKind('学校', 'iocn_xuex'),
      createKind('基层组织', 'iocn_jczz'),
      createKind('民间偏方', 'icon_mjpf'),
    ],
  },
  {
    name: '乡村食宿',
    icon: buildIconPath('homeIndex/icon_xczshu'),
    kinds: [createKind('乡村美食', 'iocn_meishu'), createKind('乡村民宿', 'iocn_shisu2')],
  },
  {
    name: '宗教场所',
    icon: buildIconPath('homeIndex/zongjiaochangsuo'),
    kinds: [
      createKind('佛教', 'fojiao'),
      createKind('道教', 'daojiao'),
      createKind('伊斯兰教', 'yisilanjiao'),
      createKind('天主教', 'tianzhujiao'),
      createKind('基督教', 'jidujiao'),
    ],
  },
]

/** Returns the name of the group that a kind belongs to; undefined for an unknown kind. */
export const groupOf = (kindName: string) =>
  snapshotGroups.find(({ kinds }) => kinds.some(({ name }) => name === kindName))?.name

/** Filter by the name of a group (`clapType`) or of one kind (`nextLevel`), never both. */
export interface SnapshotKindFilter {
  clapType?: string
  nextLevel?: string
}

export const distances = ['1公里', '5公里', '10公里'].map((value) => ({ text: value, value }))

/** Sort orders that the user can choose. Without one, the server decides the order. */
export const snapshotOrders = [
  { text: '评论次数优先', value: 'comment' },
  { text: '收藏次数优先', value: 'collect' },
  { text: '好评优先', value: 'good' },
] as const
