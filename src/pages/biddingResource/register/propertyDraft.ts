import { serverNow } from '@/api/client/serverClock'
import type { ResourceDraft, VillageResource } from '@/api/village/villageResourceCalls'
import { formatDateTime } from '@/utils/recordTimes'

/** Returns the empty form fields that are strings: all except coordinates and outline. */
const createEmptyFields = () => ({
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

/**
 * Converts a stored resource to form fields; missing values become empty strings. Coordinates and outline aren't
 * converted to strings.
 */
export function formOf(resource: VillageResource | undefined) {
  const formFields = createEmptyFields()
  for (const field of Object.keys(formFields) as (keyof typeof formFields)[])
    formFields[field] = String(resource?.[field] ?? '')
  return {
    ...formFields,
    jd: resource?.jd ?? '',
    wd: resource?.wd ?? '',
    gemo: resource?.gemo ?? '',
  }
}
export type ResourceForm = ReturnType<typeof formOf>

/** Converts the form to a new resource. `lyqd` "3": registered in this app. */
export const toNewResource = (form: ResourceForm): ResourceDraft => ({ ...form, lyqd: '3' })

/** Merges the form into the stored resource. A rejected one waits for review again. */
export const toChangedResource = (
  resource: VillageResource,
  form: ResourceForm,
  sendVerifyUser = '',
) => ({
  ...resource,
  ...form,
  shzt: String(resource.shzt) === '2' ? '3' : resource.shzt,
  sendVerifyTime: formatDateTime(serverNow()),
  sendVerifyUser,
})
