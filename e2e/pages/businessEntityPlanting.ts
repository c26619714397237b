/*
 * Rows for the planting, farming and input pages of a business entity. Their queries start from
 * the first record of a register, which firstOf fetches by kind; handedOver then passes the whole
 * record to a form, while byId passes just its id. The common part of the page paths is kept in
 * menu and completed in computed keys.
 */
import type { FirstRow, PageRows } from '../pageTable'

const menu = 'pages/businessEntity/farmManage/farmManageMenu'
/**
 * Both spreads merge into one flat object with four fields, so the page gets no nested levels.
 */
const cucumber = {
  ...{ firstText: '蔬菜及其制品', firstCode: '0104' },
  ...{ secondText: '黄瓜', secondCode: '010404' },
}

/** The first record of a kind. */
const firstOf = (first: FirstRow, kind: string) =>
  first(`/portal/api/app/${kind}/list?jyztId=1760000000000000003&pageNum=1&endFlag=0`)

/**
 * The order matters: output and type follow the spread and so replace the values of the fetched
 * record.
 */
const handedOver = (kind: string) => async (first: FirstRow) => ({
  formData: { ...(await firstOf(first, kind)), output: '', type: 2 },
})
const byId = (kind: string) => async (first: FirstRow) => ({ id: (await firstOf(first, kind)).id })

export default {
  'pages/businessEntity/my/productClassification': { query: cucumber },
  [`${menu}/startPlantForm`]: { query: handedOver('tJyztPlantRecord'), needsRows: true },
  [`${menu}/harvestForm`]: { query: handedOver('tJyztPlantRecord'), servesWithoutServer: true },
  [`${menu}/endPlantList`]: {},
  [`${menu}/outputRegisterList`]: {},
  [`${menu}/farmingList`]: {},
  [`${menu}/farmingDetail`]: { query: byId('tJyztFarming') },
  [`${menu}/seeCheck`]: {},
  [`${menu}/seeCheckForm`]: { query: byId('tJyztSee') },
  [`${menu}/inputRegisterList`]: {},
  [`${menu}/inputRegisterForm`]: {
    query: handedOver('tJyztMyProduct'),
    servesWithoutServer: true,
  },
  [`${menu}/inputClassification`]: {},
} satisfies PageRows
