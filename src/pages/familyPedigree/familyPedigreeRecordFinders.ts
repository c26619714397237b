import {
  getClanMemberDetail,
  getFamilyPedigreeDetail,
  getFamilyTree,
} from '@/api/village/pedigreeCalls'
import type { RecordFinder, RecordFinders } from '@/app/featurePackage'
import { findExisting, findExistingOrNew, readRecordReply } from '@/components/page/recordFinders'
import { type AddInfo, addInfoFor } from './member/newClanMember'
import { findPerson } from './tree/findPerson'

/** Finds the existing member to whom a relative is added, in the clan's tree. */
const findRelative: RecordFinder = async (query) => {
  const { familyId, type, index, id } = query as unknown as AddInfo
  const node = findPerson((await readRecordReply(getFamilyTree({ familyId }))) ?? [], id)
  return node && addInfoFor(familyId, type, node, index)
}

export default {
  'pages/familyPedigree/home/familyPedigreeForm': {
    formData: findExistingOrNew((id) => readRecordReply(getFamilyPedigreeDetail(id))),
  },
  'pages/familyPedigree/home/clanMemberForm': {
    addInfo: findRelative,
    formData: findExisting((id) => readRecordReply(getClanMemberDetail(id))),
  },
} satisfies RecordFinders
