import type { FirstRow, PageRows } from '../pageTable'

const entity = '1760000000000000003'
const menu = 'pages/businessEntity/farmManage/farmManageMenu'
const editedProduct = async (first: FirstRow) => ({
  formData: {
    ...(await first(`/portal/api/mh/tJyztCp/getJyztCpListByJyztId?id=${entity}&pageNum=1`)),
    type: 2,
  },
})

export default {
  'pages/businessEntity/my/productInfoForm': { query: editedProduct },
  [`${menu}/farmProductInfoForm`]: { query: editedProduct },
} satisfies PageRows
