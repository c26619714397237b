/** Group, kind, subject of the photo, recommendation, and names of sample places of this kind. */
export const commonKinds = [
  ['乡村游', '旅游景点', 'photos/terraces', '日出最好看', '云梯田观景台 百亩油菜花海'],
  ['乡村游', '古树民俗', 'photos/forest', '树下乘凉，听老人讲古', '千年香樟 老戏台'],
  ['乡村游', '乡村体验', 'photos/picking', '带孩子摘果子，边摘边吃', '亲子采摘园 农耕体验营'],
  ['乡村购', '主要农产品', 'products/rice', '新米上市，煮粥特别香', '再生稻米 高山香米'],
  ['乡村购', '集市作坊', 'photos/house', '现榨现卖，逢三逢八赶集', '老油坊 豆腐作坊'],
  ['乡村管理', '水库湖河', 'photos/reservoir', '水清岸绿，请勿下水', '青石水库 月亮塘'],
  ['乡村管理', '学校', 'photos/school', '操场刚翻新', '中心小学 村幼儿园'],
  ['乡村食宿', '乡村美食', 'photos/fish', '土灶柴火，提前半天预订', '柴火鱼馆 土菜馆'],
  ['乡村食宿', '乡村民宿', 'photos/homestay', '推窗见山，晚上能看星星', '竹里民宿 溪边小院'],
] as const

export const allKinds = [
  ...commonKinds,
  ['乡村游', '地名标志', 'photos/house', '进村第一眼就看到它', '村口牌坊 老石桥'],
  ['乡村游', '名胜古迹', 'photos/house', '石雕还很清楚，值得慢慢看', '明代古井 青石古道'],
  ['乡村购', '地方特产', 'products/orange', '自家晒的，不加糖', '柿饼 手工红薯粉'],
  ['乡村管理', '森林草原', 'photos/forest', '林深路滑，禁止用火', '封山育林区 南坡杉木林'],
  ['乡村管理', '养老机构', 'photos/house', '中午有热饭，下午能下棋', '幸福屋场 互助养老点'],
  ['乡村管理', '基层组织', 'photos/house', '办事在一楼，中午也有人', '党群服务中心 村民议事厅'],
  ['宗教场所', '佛教', 'photos/house', '初一十五人多，请安静参观', '云峰寺 观音堂'],
] as const

/** Fields that only some kinds have. */
const extraFields: Partial<Record<string, Record<string, string>>> = {
  乡村体验: { ruralExperienceType: '亲子活动' },
  主要农产品: {
    sellMethod: '物流配送',
    productCount: '300',
    productPrice: '68',
    productUnit: '元/箱',
  },
  地方特产: { sellMethod: '定点送货', productCount: '80', productPrice: '面议', productUnit: '' },
  集市作坊: { marketStartTime: '2026-03-08 06:30:00', marketEndTime: '2026-03-08 12:00:00' },
  水库湖河: { riverLength: '周水生' },
  森林草原: { forestLength: '林长青' },
  乡村美食: { productPrice: '58' },
  乡村民宿: { productPrice: '168' },
}

export const getExtraFields = (kind: string) => extraFields[kind] ?? {}
