import { serverNow } from '@/api/client/serverClock'
import type { ResourceDraft, VillageResource } from '@/api/village/villageResourceCalls'
import { clockTime } from '@/utils/recordTimes'

/** What the form asks for, all as it is typed or chosen. */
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
  jd: '' as string | number,
  wd: '' as string | number,
  gemo: '' as string | object,
})
export type ResourceForm = ReturnType<typeof emptyResource>

/** A stored resource in the form; what it lacks is empty. */
export function formOf(resource: VillageResource | undefined): ResourceForm {
  const form = emptyResource()
  for (const field of Object.keys(form) as (keyof ResourceForm)[])
    form[field] = String(resource?.[field] ?? '')
  return { ...form, jd: resource?.jd ?? '', wd: resource?.wd ?? '' }
}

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
