import type { PageRows } from '../pageTable'

interface Project {
  id: string
  btname: string
  xzqh: string
  sjzt: string
  dkglFlag: number
  applyFlag: number
}

const queryOf = ({ id, btname, xzqh, dkglFlag }: Project) => ({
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
    query: async (first) => queryOf(await first<Project>('/zzbt/api/tZzbtBtxm/list?sjzt=0')),
    worksWithoutServer: true,
  },
  'pages/subsidy/home/finishPage': { worksWithoutServer: true },
  'pages/subsidy/home/declareList': {
    query: async (first) => ({
      ...queryOf(await first<Project>('/zzbt/api/tZzbtBtxm/mybtList')),
      isdeclre: 'yes',
    }),
  },
  'pages/subsidy/home/declareDetail': {
    query: async (first) => {
      const project = await first<Project>('/zzbt/api/tZzbtBtxm/mybtList')
      const { id } = await first(`/zzbt/api/tZzbtBtxmBmxx/list?xmid=${project.id}`)
      return { ...queryOf(project), id }
    },
  },
  'pages/subsidy/home/querySubsidy': { worksWithoutServer: true },
  'pages/subsidy/home/newDetail': {
    query: async (first) => ({
      id: (await first('/zzbt/api/zzbtCollegeNews/list')).id,
      newName: '补贴公示',
    }),
  },
  'pages/subsidy/home/entrance': { worksWithoutServer: true },
} satisfies PageRows
