import { featurePackage } from '@/app/featurePackage'

export default featurePackage({
  'pages/familyPedigree/home/index': { page: () => import('./home/PedigreeHomePage.vue') },
  'pages/familyPedigree/home/familyPedigreeList': {
    page: () => import('./home/PedigreeListPage.vue'),
  },
  'pages/familyPedigree/home/familyPedigreeDetail': {
    page: () => import('./pedigree/PedigreeDetailPage.vue'),
  },
  'pages/familyPedigree/home/familyPedigreeForm': {
    page: () => import('./pedigree/PedigreeFormPage.vue'),
  },
  'pages/familyPedigree/home/clanMemberView': {
    page: () => import('./member/ClanMemberDetailPage.vue'),
  },
  'pages/familyPedigree/home/clanMemberForm': {
    page: () => import('./member/ClanMemberFormPage.vue'),
  },
  'pages/familyPedigree/home/cooperationList': {
    page: () => import('./collaborators/CollaboratorListPage.vue'),
  },
  'pages/familyPedigree/home/addCooperation': {
    page: () => import('./collaborators/CollaboratorAddPage.vue'),
  },
  'pages/familyPedigree/tree/index': { page: () => import('./tree/ClanTreePage.vue'), fixed: true },
})
