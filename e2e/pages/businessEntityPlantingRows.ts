/*
 * Rows for the planting, farming and input pages of a business entity. Forms get a copy of the
 * first record of a register, detail pages get just its id, and the lists open without a query.
 * Both kinds of query are built from the register's name and share fetchFirstRecord, so a change
 * to its path affects them all.
 */
import type { FetchFirstRow, PageRows } from '../pageTable'

const cucumber = {
  firstText: '蔬菜及其制品',
  firstCode: '0104',
  secondText: '黄瓜',
  secondCode: '010404',
}

/** Returns the first record of a register; of plantings, the first that hasn't ended. `kind`: its name in URLs. */
const fetchFirstRecord = (fetchFirstRow: FetchFirstRow, kind: string) =>
  fetchFirstRow(`/portal/api/app/${kind}/list?jyztId=1760000000000000003&pageNum=1&endFlag=0`)

/**
 * The outer call fixes the register while the table is built; the request is sent when the
 * returned function runs. Because output and type are set after the spread, they replace the
 * record's own values: a record with output '30' reaches the form with an empty output and type 2.
 */
const formQuery = (kind: string) => async (fetchFirstRow: FetchFirstRow) => ({
  formData: { ...(await fetchFirstRecord(fetchFirstRow, kind)), output: '', type: 2 },
})
/**
 * Used where the page is given a reference instead of the data: the full record is fetched, but
 * nothing except its id is passed on.
 */
const idQuery = (kind: string) => async (fetchFirstRow: FetchFirstRow) => ({
  id: (await fetchFirstRecord(fetchFirstRow, kind)).id,
})

export default {
  'pages/businessEntity/my/productClassification': { query: cucumber },
  'pages/businessEntity/farmManage/farmManageMenu/startPlantForm': {
    query: formQuery('tJyztPlantRecord'),
    needsRows: true,
  },
  'pages/businessEntity/farmManage/farmManageMenu/harvestForm': {
    query: formQuery('tJyztPlantRecord'),
    worksWithoutServer: true,
  },
  'pages/businessEntity/farmManage/farmManageMenu/endPlantList': {},
  'pages/businessEntity/farmManage/farmManageMenu/outputRegisterList': {},
  'pages/businessEntity/farmManage/farmManageMenu/farmingList': {},
  'pages/businessEntity/farmManage/farmManageMenu/farmingDetail': {
    query: idQuery('tJyztFarming'),
  },
  'pages/businessEntity/farmManage/farmManageMenu/seeCheck': {},
  'pages/businessEntity/farmManage/farmManageMenu/seeCheckForm': { query: idQuery('tJyztSee') },
  'pages/businessEntity/farmManage/farmManageMenu/inputRegisterList': {},
  'pages/businessEntity/farmManage/farmManageMenu/inputRegisterForm': {
    query: formQuery('tJyztMyProduct'),
    worksWithoutServer: true,
  },
  'pages/businessEntity/farmManage/farmManageMenu/inputClassification': {},
} satisfies PageRows
