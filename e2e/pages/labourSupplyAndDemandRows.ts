/*
 * Rows for the pages on labour supply and demand. Public details and the application form start
 * from the first post of one side, chosen through postsPath, while the pages on received
 * applications share applicationQuery. The lists take a fixed location.
 */
import type { FetchFirstRow, PageRows } from '../pageTable'

const entity = '1760000000000000003'
const location = { longitude: 112.96, latitude: 28.2 }
/**
 * Returns the path for one side; the type allows no values but 0 and 1. The coordinates repeat
 * those of location, so change both together to keep lists and details at the same place.
 */
const postsPath = (side: 0 | 1) =>
  `/portal/api/app/tJyztLwxq/getPageList?supplyOrDemand=${side}&pageNum=1&jd=112.96&wd=28.2`

/** Returns a query with the ids of a job application that the account's entity received, of the entity and the post. */
async function applicationQuery(fetchFirstRow: FetchFirstRow) {
  const path = `/portal/api/app/tJyztWorkApply/list?jyztId=${entity}&pageNum=1`
  // The response spells the post's id lwxqId, but the pages take lwxqid with a small d, hence the
  // renaming.
  const { id, lwxqId: lwxqid } = await fetchFirstRow(path)
  return { id, jyztid: entity, lwxqid }
}

export default {
  'pages/labourSupplyAndDemand/home/index': { loginAs: 'nobody' },
  'pages/labourSupplyAndDemand/home/workList': { loginAs: 'nobody', query: { location } },
  'pages/labourSupplyAndDemand/home/workDetail': {
    loginAs: 'plain',
    query: async (fetchFirstRow) => {
      const { id, distance } = await fetchFirstRow(postsPath(0))
      return { id, distance }
    },
  },
  'pages/labourSupplyAndDemand/home/workerDetail': {
    loginAs: 'plain',
    query: async (fetchFirstRow) => ({ id: (await fetchFirstRow(postsPath(1))).id }),
  },
  'pages/labourSupplyAndDemand/home/submitApplication': {
    loginAs: 'plain',
    query: async (fetchFirstRow) => {
      // The same post as on the work detail page, but its id is passed as lwgxid, together with
      // the entity that the post belongs to.
      const { id: lwgxid, jyztid } = await fetchFirstRow(postsPath(0))
      return { lwgxid, jyztid }
    },
    // The server only prefills the phone number.
    worksWithoutServer: true,
  },
  'pages/labourSupplyAndDemand/my/mySupply': { query: { location } },
  'pages/labourSupplyAndDemand/my/myDemand': { query: { location } },
  'pages/labourSupplyAndDemand/my/myCollection': { query: { location } },
  'pages/labourSupplyAndDemand/my/applicationList': { query: applicationQuery },
  'pages/labourSupplyAndDemand/my/applicationDetail': { query: applicationQuery },
} satisfies PageRows
