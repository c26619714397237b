import {
  type ClanTreeNode,
  getClanMemberDetail,
  getFamilyPedigreeDetail,
  getFamilyTree,
} from '@/api/village/pedigreeCalls'
import type { RecordFinder, RecordFinders } from '@/app/featurePackage'
import { existing, existingOrNew, found } from '@/components/page/recordFinders'
import { isSameId } from '@/utils/isSameId'
import { type AddInfo, addInfoFor } from './member/newClanMember'

const withId = (tree: ClanTreeNode[], id: AddInfo['id']): ClanTreeNode | undefined => {
  for (const node of tree) {
    const match = isSameId(node.id, id) ? node : withId(node.children ?? [], id)
    if (match) return match
  }
  return undefined
}

/** Finds the member who gets a new relative, in the tree of the clan. */
const kin: RecordFinder = async (named) => {
  const { familyId, type, index, id } = named as unknown as AddInfo
  const node = withId((await found(getFamilyTree({ familyId }))) ?? [], id)
  return node && addInfoFor(familyId, type, node, index)
}

export default {
  'pages/familyPedigree/home/familyPedigreeForm': {
    formData: existingOrNew((id) => found(getFamilyPedigreeDetail(id))),
  },
  'pages/familyPedigree/home/clanMemberForm': {
    addInfo: kin,
    formData: existing((id) => found(getClanMemberDetail(id))),
  },
} satisfies RecordFinders
