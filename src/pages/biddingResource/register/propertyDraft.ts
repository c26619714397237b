import { serverNow } from '@/api/client/serverClock'
import type { ResourceDraft, VillageResource } from '@/api/village/villageResourceCalls'
import { clockTime } from '@/utils/recordTimes'

/** What the form asks for beside the place, all as it is typed or chosen. */
const emptyResource = () => ({
  resourseName: '',
  xzqh: '',
  addr: '',
  jypz: '',
  twolx: '',
  mjNum: '',
  unit: '',
  qszt: '',
  fddbr: '',
  fddbrLxdh: '',
  zt: '',
  contractTerm: '',
  contractStartTime: '',
  contractEndTime: '',
  priceUnit: '',
  price: '',
  transferIntention: '',
  jyxxRemand: '',
  bz: '',
  video: '',
  picture: '',
})

/** A stored resource in the form; what it lacks is empty. Its place stays as it came. */
export function formOf(resource: VillageResource | undefined) {
  const typed = emptyResource()
  for (const field of Object.keys(typed) as (keyof typeof typed)[])
    typed[field] = String(resource?.[field] ?? '')
  return { ...typed, jd: resource?.jd ?? '', wd: resource?.wd ?? '', gemo: resource?.gemo ?? '' }
}
export type ResourceForm = ReturnType<typeof formOf>

/** A new resource as it is sent. */
export const newResource = (form: ResourceForm): ResourceDraft => ({ ...form, lyqd: '3' })

/** A changed one goes back whole; one that was refused waits for a reviewer again. */
export const changedResource = (
  resource: VillageResource,
  form: ResourceForm,
  sendVerifyUser = '',
) => ({
  ...resource,
  ...form,
  shzt: String(resource.shzt) === '2' ? '3' : resource.shzt,
  sendVerifyTime: clockTime(serverNow()),
  sendVerifyUser,
})
