/*
 * Rows for the subsidy pages. Pages about a project get a query that toProjectQuery makes from the
 * first row of a project list. Declaring starts from the general list, while the declaration pages
 * use mybtList.
 */
import type { PageRows } from '../pageTable'

interface Project {
  id: string
  btname: string
  xzqh: string
  sjzt: string
  dkglFlag: number
  applyFlag: number
}

/**
 * Renames btname to titleName and xzqh to projectXzqh, and drops the fields that the pages aren't
 * given, such as sjzt.
 */
const toProjectQuery = ({ id, btname, xzqh, dkglFlag }: Project) => ({
  id,
  titleName: btname,
  projectXzqh: xzqh,
  dkglFlag,
})

export default {
  'pages/subsidy/home/index': {},
  'pages/subsidy/home/subsidyList': {},
  'pages/subsidy/home/mySubsidyList': {},
  'pages/subsidy/home/declare': {
    query: async (fetchFirstRow) =>
      toProjectQuery(await fetchFirstRow<Project>('/zzbt/api/tZzbtBtxm/list?sjzt=0')),
    worksWithoutServer: true,
  },
  'pages/subsidy/home/finishPage': { worksWithoutServer: true },
  'pages/subsidy/home/declareList': {
    query: async (fetchFirstRow) => ({
      ...toProjectQuery(await fetchFirstRow<Project>('/zzbt/api/tZzbtBtxm/mybtList')),
      isdeclre: 'yes',
    }),
  },
  'pages/subsidy/home/declareDetail': {
    query: async (fetchFirstRow) => {
      const project = await fetchFirstRow<Project>('/zzbt/api/tZzbtBtxm/mybtList')
      // The project must be fetched first, as its id selects the declarations.
      const { id } = await fetchFirstRow(`/zzbt/api/tZzbtBtxmBmxx/list?xmid=${project.id}`)
      // The id stands after the spread to replace the project's: with project '5' and declaration
      // '9', the page gets '9' along with the project's title.
      return { ...toProjectQuery(project), id }
    },
  },
  'pages/subsidy/home/querySubsidy': { worksWithoutServer: true },
  'pages/subsidy/home/newDetail': {
    query: async (fetchFirstRow) => ({
      id: (await fetchFirstRow('/zzbt/api/zzbtCollegeNews/list')).id,
      newName: '补贴公示',
    }),
  },
  'pages/subsidy/home/entrance': { worksWithoutServer: true },
} satisfies PageRows
