import { featurePackage } from '@/app/routes'

export default featurePackage('pages/familyPedigree', {
  'home/index': {},
  'home/familyPedigreeList': {},
  'home/familyPedigreeDetail': {},
  'home/familyPedigreeForm': {},
  'home/clanMemberView': {},
  'home/clanMemberForm': {},
  'home/cooperationList': {},
  'home/addCooperation': {},
  'tree/index': { fixed: true },
})
