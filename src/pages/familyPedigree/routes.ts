import { featurePackage } from '@/app/featurePackage'

export default featurePackage(
  {
    'pages/familyPedigree/home/index': {
      page: () => import('./home/PedigreeHomePage.vue'),
      name: '电子族谱',
    },
    'pages/familyPedigree/home/familyPedigreeList': {
      page: () => import('./home/PedigreeListPage.vue'),
      name: '族谱',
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
      name: '协作人',
    },
    'pages/familyPedigree/home/addCooperation': {
      page: () => import('./collaborators/CollaboratorAddPage.vue'),
      name: '添加协作人',
    },
    'pages/familyPedigree/tree/index': {
      page: () => import('./tree/ClanTreePage.vue'),
      fixed: true,
    },
  },
  { recordFinders: () => import('./familyPedigreeRecordFinders') },
)
