import type { CertificationRecord } from '@/api/people/certificationCalls'
import { naturalPerson, villageCollective } from '@/components/person/entity/entityNatures'
import { type HandOver, printedCapital, readFromPapers } from './certificationHandOver'
import { enterprise, person, villageOrganisation } from './certifiedKinds'

/** What the user adds to what the papers say. */
export interface CertificationForm {
  /** Nature of an enterprise. */
  nature: string
  /** Codes of the industries. */
  industries: string[]
  region: string
  tags: string[]
  bank: string
  account: string
}

/** What keeps the form from being handed in; nothing when it may go. */
export function problemIn(type: string, form: CertificationForm) {
  const { nature, industries, region, bank, account } = form
  if ((type === enterprise && !nature) || !industries.length || !region) return '请选择相关必填信息'
  if (bank.length > 50) return '开户银行最大输入50字符'
  if (account.length > 50) return '银行账号最大输入50字符'
  return undefined
}

const natureFor = (type: string, chosen: string) =>
  ({ [person]: naturalPerson.value, [villageOrganisation]: villageCollective.value })[type] ??
  chosen

/** The figure of "500.00万元"; empty where the licence writes it in words. */
const capitalIn = (printed: string) => {
  const [figure] = /\d+(\.\d+)?/.exec(printed.replace(/[,，\s]/g, '')) ?? []
  return figure ? String(Number(figure)) : ''
}

export const certificationRecord = (
  handOver: HandOver,
  { nature, industries, region, tags, bank, account }: CertificationForm,
  submitter: Pick<CertificationRecord, 'yhid' | 'isRzUserid'>,
): CertificationRecord => ({
  ...readFromPapers(handOver),
  ...submitter,
  xz: natureFor(handOver.type, nature),
  sshy: industries,
  tag: tags.length ? tags : '',
  xzqh: region,
  zczb: capitalIn(printedCapital(handOver)),
  kfyh: bank,
  yhzh: account,
  distinguish: '',
})

/** The county in which an identity card was first issued, as its number tells. */
export const countyOf = (identityNumber: string) =>
  /^\d{6}/.test(identityNumber) ? `${identityNumber.slice(0, 6)}00000000` : ''
