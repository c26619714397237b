import type { PageRows } from '../pageTable'

const cucumber = {
  firstText: '蔬菜及其制品',
  firstCode: '0104',
  secondText: '黄瓜',
  secondCode: '010404',
}

export default {
  'pages/businessEntity/my/productClassification': { query: cucumber },
  'pages/businessEntity/farmManage/farmManageMenu/inputClassification': {},
} satisfies PageRows
