import type { ClanTreeNode, Pedigree } from '../../src/api/village/pedigreeCalls'
import { addInfoFor } from '../../src/pages/familyPedigree/member/newClanMember'
import type { FetchFirstRow, PageRows } from '../pageTable'

const fetchOwnPedigree = (first: FetchFirstRow) => first<Pedigree>('/brenu/api/ftFamily/ftMyFamily')
const fetchFounder = ({ id }: Pedigree, first: FetchFirstRow) =>
  first<ClanTreeNode>(`/brenu/api/ftFamily/getFamilyTree?familyId=${id}`)

export default {
  'pages/familyPedigree/home/index': {},
  'pages/familyPedigree/home/familyPedigreeList': {},
  'pages/familyPedigree/home/familyPedigreeDetail': {
    query: async (first) => ({ id: (await fetchOwnPedigree(first)).id }),
  },
  'pages/familyPedigree/home/familyPedigreeForm': {
    query: async (first) => ({ formData: await fetchOwnPedigree(first) }),
    worksWithoutServer: true,
  },
  'pages/familyPedigree/home/cooperationList': {
    query: async (first) => ({ familyId: (await fetchOwnPedigree(first)).id }),
  },
  'pages/familyPedigree/home/addCooperation': {
    query: async (first) => ({ familyId: (await fetchOwnPedigree(first)).id }),
    prepare: async (page) => {
      await page.getByPlaceholder('请输入平台手机号搜索').fill('1380000')
      await page.getByRole('button', { name: '搜索' }).click()
      await page.getByText('添加协作').first().waitFor()
    },
    worksWithoutServer: true,
  },
  'pages/familyPedigree/tree/index': {
    query: async (first) => {
      const { id, name, permission } = await fetchOwnPedigree(first)
      return { id, name, permission }
    },
  },
  'pages/familyPedigree/home/clanMemberView': {
    query: async (first) => {
      const { id } = await fetchFounder(await fetchOwnPedigree(first), first)
      return { id, type: 'have' }
    },
  },
  'pages/familyPedigree/home/clanMemberForm': {
    query: async (first) => {
      const pedigree = await fetchOwnPedigree(first)
      const founder = await fetchFounder(pedigree, first)
      return { addInfo: addInfoFor(pedigree.id, 'son', founder, '') }
    },
    worksWithoutServer: true,
  },
} satisfies PageRows
