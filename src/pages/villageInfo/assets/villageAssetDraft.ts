import type { VillageResource } from '@/api/village/villageResourceCalls'
import { dayOf } from '@/utils/recordTimes'

/** All that is typed or chosen, by the names that the server knows. */
const emptyAsset = () => ({
  addr: '',
  jd: '',
  wd: '',
  /** Variety and the one below it. */
  jypz: '',
  twolx: '',
  resourseName: '',
  /** Area or count, and its unit. */
  mjNum: '',
  unit: '',
  /** Ownership; with what is owed where it is in dispute. */
  qszt: '',
  payableAmount: '',
  paidAmount: '',
  unpaidAmount: '',
  cancellationTime: '',
  problem: '',
  /** Holder of the rights, and the telephone. */
  fddbr: '',
  fddbrLxdh: '',
  /** Present use; who uses it, for how long. */
  zt: '',
  workUserName: '',
  contractTerm: '',
  contractStartTime: '',
  contractEndTime: '',
  price: '',
  priceUnit: '',
  transferIntention: '',
  jyxxRemand: '',
  bz: '',
})
export type AssetForm = ReturnType<typeof emptyAsset>
type Field = keyof AssetForm

const days: Field[] = ['cancellationTime', 'contractStartTime', 'contractEndTime']

const textOf = (value: unknown) =>
  typeof value === 'number' || typeof value === 'string' ? String(value) : ''

/** A stored asset in the form. */
export function assetForm(asset: Partial<VillageResource>): AssetForm {
  const form = emptyAsset()
  for (const field of Object.keys(form) as Field[]) {
    const text = textOf(asset[field])
    form[field] = days.includes(field) ? dayOf(text) : text
  }
  return form
}

/** What is sent of it: all that is filled in, and what was emptied here. */
export const filledIn = (form: AssetForm, asset: Partial<VillageResource>): Partial<AssetForm> =>
  Object.fromEntries(
    Object.entries(form).filter(
      ([field, text]) => text !== '' || textOf(asset[field as Field]) !== '',
    ),
  )

interface UseWords {
  /** Whose name is asked for; nobody's where nobody else uses it. */
  user?: string
  term?: string
  period?: string
  price: string
}

const wanted = '意向流转价格'
const contract = { term: '合同期限', period: '合同起止时间', price: '当前流转价格' }
const uses: Partial<Record<string, UseWords>> = {
  1: { user: '承租人姓名', ...contract },
  2: { user: '使用人姓名', ...contract },
  4: { user: '使用人姓名', ...contract },
  6: { user: '侵占人姓名', term: '侵占期限', period: '侵占起止时间', price: wanted },
}

/** How the form calls what depends on the present use. */
export const wordsOfUse = (zt: string): UseWords => uses[zt] ?? { price: wanted }
