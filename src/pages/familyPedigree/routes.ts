import { featurePackage } from '@/app/routes'

export default featurePackage({
  'pages/familyPedigree/home/index': { page: () => import('./home/index.vue') },
  'pages/familyPedigree/home/familyPedigreeList': {
    page: () => import('./home/familyPedigreeList.vue'),
  },
  'pages/familyPedigree/home/familyPedigreeDetail': {
    page: () => import('./home/familyPedigreeDetail.vue'),
  },
  'pages/familyPedigree/home/familyPedigreeForm': {
    page: () => import('./home/familyPedigreeForm.vue'),
  },
  'pages/familyPedigree/home/clanMemberView': { page: () => import('./home/clanMemberView.vue') },
  'pages/familyPedigree/home/clanMemberForm': { page: () => import('./home/clanMemberForm.vue') },
  'pages/familyPedigree/home/cooperationList': { page: () => import('./home/cooperationList.vue') },
  'pages/familyPedigree/home/addCooperation': { page: () => import('./home/addCooperation.vue') },
  'pages/familyPedigree/tree/index': { page: () => import('./tree/index.vue'), fixed: true },
})
