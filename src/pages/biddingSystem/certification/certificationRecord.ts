import type { CertificationRecord } from '@/api/people/certificationCalls'
import { naturalPerson, villageCollective } from '@/components/person/entity/entityNatures'
import { type DocumentData, printedCapital, readFromPapers } from './certificationHandOver'
import { person, villageOrganisation } from './certifiedKinds'

/** Fields that the user fills in, in addition to those read from the documents. */
interface CertificationForm {
  /** Nature of an enterprise. */
  nature: string
  /** Codes of the industries. */
  industries: string[]
  region: string
  tags: string[]
  bank: string
  account: string
}

const natureFor = (type: string, chosen: string) =>
  ({ [person]: naturalPerson.value, [villageOrganisation]: villageCollective.value })[type] ??
  chosen

/**
 * Returns the capital in units of 10,000 yuan, as records store it: 500 for "500.00万元". Empty if the licence has it in
 * words.
 */
const capitalIn = (printed: string) => {
  const [, figure, unit = ''] =
    /(\d+(?:\.\d+)?)([万亿元圆]?)/.exec(printed.replace(/[,，\s]/g, '')) ?? []
  const factor = { 亿: 10_000, 元: 1 / 10_000, 圆: 1 / 10_000 }[unit] ?? 1
  return figure ? String(Number((Number(figure) * factor).toPrecision(12))) : ''
}

export const certificationRecord = (
  handOver: DocumentData,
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

/** Returns the code of the county that first issued an identity card, taken from its number. */
export const countyOf = (identityNumber: string) =>
  /^\d{6}/.test(identityNumber) ? `${identityNumber.slice(0, 6)}00000000` : ''
