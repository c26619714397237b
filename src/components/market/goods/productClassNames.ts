/** Names of the first-level product classes, for the codes in old and new records. */
const names: Partial<Record<string, string>> = {
  '9801': '冬小麦',
  '9802': '春小麦',
  '9902': '早稻',
  '9903': '晚稻',
  '0101': '粮食及其副产品',
  '0102': '油料及其副产品',
  '0103': '果品',
  '0104': '蔬菜及其制品',
  '0105': '香辛料',
  '0106': '食用菌及其制品',
  '0107': '饮料作物产品',
  '0108': '糖料及其制品',
  '0109': '纺织用植物原料烟草',
  '0110': '烟草',
  '0111': '观赏植物',
  '0112': '饲用和绿肥作物',
  '0113': '不另分类的种子',
  '0199': '其他种植业产品',
  '0201': '家畜类',
  '0202': '家禽类',
  '0299': '其他畜牧业产品',
  '0301': '水产品',
  '19': '其他',
}

/** Returns the name of a class. Any other value is returned unchanged, because it may already be a name. */
export const getClassName = (code: string) => names[code] ?? code
