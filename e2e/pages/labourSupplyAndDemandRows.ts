import type { FetchFirstRow, PageRows } from '../pageTable'

const entity = '1760000000000000003'
const location = { longitude: 112.96, latitude: 28.2 }
const postsPath = (side: 0 | 1) =>
  `/portal/api/app/tJyztLwxq/getPageList?supplyOrDemand=${side}&pageNum=1&jd=112.96&wd=28.2`

/** Returns the query for the account's post with the most applications. */
async function ownPost(first: FetchFirstRow) {
  const path = `/portal/api/app/tJyztWorkApply/list?jyztId=${entity}&pageNum=1`
  const { id, lwxqId: lwxqid } = await first(path)
  return { id, jyztid: entity, lwxqid }
}

export default {
  'pages/labourSupplyAndDemand/home/index': { loginAs: 'nobody' },
  'pages/labourSupplyAndDemand/home/workList': { loginAs: 'nobody', query: { location } },
  'pages/labourSupplyAndDemand/home/workDetail': {
    loginAs: 'plain',
    query: async (first) => {
      const { id, distance } = await first(postsPath(0))
      return { id, distance }
    },
  },
  'pages/labourSupplyAndDemand/home/workerDetail': {
    loginAs: 'plain',
    query: async (first) => ({ id: (await first(postsPath(1))).id }),
  },
  'pages/labourSupplyAndDemand/home/submitApplication': {
    loginAs: 'plain',
    query: async (first) => {
      const { id: lwgxid, jyztid } = await first(postsPath(0))
      return { lwgxid, jyztid }
    },
    // The server only prefills the phone number.
    worksWithoutServer: true,
  },
  'pages/labourSupplyAndDemand/my/mySupply': { query: { location } },
  'pages/labourSupplyAndDemand/my/myDemand': { query: { location } },
  'pages/labourSupplyAndDemand/my/myCollection': { query: { location } },
  'pages/labourSupplyAndDemand/my/applicationList': { query: ownPost },
  'pages/labourSupplyAndDemand/my/applicationDetail': { query: ownPost },
} satisfies PageRows
