import type { VillageResource } from '@/api/village/villageResourceCalls'
import { hasContract } from '@/components/market/trading/propertyDictionaries'
import { dayOf } from '@/utils/recordTimes'

/** Returns an empty form. The fields have the server's names. */
const createEmptyForm = () => ({
  addr: '',
  jd: '',
  wd: '',
  /** Variety, and the kind within it. */
  jypz: '',
  twolx: '',
  resourseName: '',
  /** Area or count, and its unit. */
  mjNum: '',
  unit: '',
  /** Ownership state; if it is "存在问题", also amounts due and paid, closing date, and a description of the problem. */
  qszt: '',
  payableAmount: '',
  paidAmount: '',
  unpaidAmount: '',
  cancellationTime: '',
  problem: '',
  /** Name and phone of the rights holder. */
  fddbr: '',
  fddbrLxdh: '',
  /** Current use, and its user and contract period. */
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
export type AssetForm = ReturnType<typeof createEmptyForm>
type Field = keyof AssetForm

const dateFields: Field[] = ['cancellationTime', 'contractStartTime', 'contractEndTime']

const textOf = (value: unknown) =>
  typeof value === 'number' || typeof value === 'string' ? String(value) : ''

export function toAssetForm(asset: Partial<VillageResource>): AssetForm {
  const form = createEmptyForm()
  for (const field of Object.keys(form) as Field[]) {
    const text = textOf(asset[field])
    form[field] = dateFields.includes(field) ? dayOf(text) : text
  }
  return form
}

const emptyContract = {
  workUserName: '',
  contractTerm: '',
  contractStartTime: '',
  contractEndTime: '',
}

/**
 * Returns the fields to send: those with a value, and those that the user has cleared. If the asset is no longer used,
 * the form hides its contract, which is then removed.
 */
export function getFieldsToSend(
  form: AssetForm,
  asset: Partial<VillageResource>,
): Partial<AssetForm> {
  const hasUseEnded = !hasContract(form.zt) && form.zt !== textOf(asset.zt)
  return Object.fromEntries(
    Object.entries({ ...form, ...(hasUseEnded && emptyContract) }).filter(
      ([field, text]) => text !== '' || textOf(asset[field as Field]) !== '',
    ),
  )
}

/** Code of "被侵占": a person occupies the asset without a contract. */
const encroachedUse = '6'

/**
 * Returns a function that changes the asset's current use. A tenant must not become the person who occupies the asset
 * without a contract, or the other way round: both use the same fields. Changing the use back restores their values.
 */
export function createUseSwitch(form: AssetForm) {
  let otherContract = emptyContract
  return (newUse: string) => {
    if ((newUse === encroachedUse) !== (form.zt === encroachedUse)) {
      const { workUserName, contractTerm, contractStartTime, contractEndTime } = form
      Object.assign(form, otherContract)
      otherContract = { workUserName, contractTerm, contractStartTime, contractEndTime }
    }
    form.zt = newUse
  }
}

interface CurrentUseLabels {
  /** Label for the name of the asset's user, such as a tenant; missing if the current use has none. */
  user?: string
  term?: string
  period?: string
  price: string
}

const desiredPriceLabel = '意向流转价格'
const contractLabels = { term: '合同期限', period: '合同起止时间', price: '当前流转价格' }
const labelsByUse: Partial<Record<string, CurrentUseLabels>> = {
  1: { user: '承租人姓名', ...contractLabels },
  2: { user: '使用人姓名', ...contractLabels },
  4: { user: '使用人姓名', ...contractLabels },
  [encroachedUse]: {
    user: '侵占人姓名',
    term: '侵占期限',
    period: '侵占起止时间',
    price: desiredPriceLabel,
  },
}

/** Returns the labels that depend on the current use. `zt`: a `dictCode` of "农村资源当前状态". */
export const getCurrentUseLabels = (zt: string): CurrentUseLabels =>
  labelsByUse[zt] ?? { price: desiredPriceLabel }
