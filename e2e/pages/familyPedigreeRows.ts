/*
 * Rows for the family pedigree pages. The account's own pedigree is the starting point of the
 * queries; some pages take its id or the whole object, while the member pages need a second
 * request for the first node of its tree. The types and addInfoFor come from the app's source, so
 * the member form gets its data from the same function as in the app.
 */
import type { ClanTreeNode, Pedigree } from '../../src/api/village/pedigreeCalls'
import { addInfoFor } from '../../src/pages/familyPedigree/member/newClanMember'
import type { FetchFirstRow, PageRows } from '../pageTable'

const fetchOwnPedigree = (fetchFirstRow: FetchFirstRow) =>
  fetchFirstRow<Pedigree>('/brenu/api/ftFamily/ftMyFamily')
/**
 * Takes the pedigree as an argument, so the caller must have fetched it first; its id selects the
 * tree.
 */
const fetchFounder = ({ id }: Pedigree, fetchFirstRow: FetchFirstRow) =>
  fetchFirstRow<ClanTreeNode>(`/brenu/api/ftFamily/getFamilyTree?familyId=${id}`)

export default {
  'pages/familyPedigree/home/index': {},
  'pages/familyPedigree/home/familyPedigreeList': {},
  'pages/familyPedigree/home/familyPedigreeDetail': {
    query: async (fetchFirstRow) => ({ id: (await fetchOwnPedigree(fetchFirstRow)).id }),
  },
  'pages/familyPedigree/home/familyPedigreeForm': {
    query: async (fetchFirstRow) => ({ formData: await fetchOwnPedigree(fetchFirstRow) }),
    worksWithoutServer: true,
  },
  'pages/familyPedigree/home/cooperationList': {
    query: async (fetchFirstRow) => ({ familyId: (await fetchOwnPedigree(fetchFirstRow)).id }),
  },
  'pages/familyPedigree/home/addCooperation': {
    query: async (fetchFirstRow) => ({ familyId: (await fetchOwnPedigree(fetchFirstRow)).id }),
    prepare: async (page) => {
      await page.getByPlaceholder('请输入平台手机号搜索').fill('1380000')
      await page.getByRole('button', { name: '搜索' }).click()
      // The search may return several people. Waiting for the first button proves that at least
      // one result is shown and avoids Playwright's error for multiple matches.
      await page.getByText('添加协作').first().waitFor()
    },
    worksWithoutServer: true,
  },
  'pages/familyPedigree/tree/index': {
    query: async (fetchFirstRow) => {
      const { id, name, permission } = await fetchOwnPedigree(fetchFirstRow)
      return { id, name, permission }
    },
  },
  'pages/familyPedigree/home/clanMemberView': {
    query: async (fetchFirstRow) => {
      // The requests run one after the other, and the id that results is that of the tree node,
      // not of the pedigree.
      const { id } = await fetchFounder(await fetchOwnPedigree(fetchFirstRow), fetchFirstRow)
      return { id, type: 'have' }
    },
  },
  'pages/familyPedigree/home/clanMemberForm': {
    query: async (fetchFirstRow) => {
      // Kept in a variable because it is needed twice: to find the tree and to give addInfoFor the
      // pedigree's id.
      const pedigree = await fetchOwnPedigree(fetchFirstRow)
      const founder = await fetchFounder(pedigree, fetchFirstRow)
      return { addInfo: addInfoFor(pedigree.id, 'son', founder, '') }
    },
    worksWithoutServer: true,
  },
} satisfies PageRows
