import type { CertificationRecord } from '@/api/people/certificationCalls'
import {
  naturalPersonNature,
  villageCollectiveNature,
} from '@/components/person/entity/entityNatures'
import { type DocumentData, getDocumentFields, getPrintedCapital } from './certificationHandOver'
import { personType, villageOrganisationType } from './certifiedKinds'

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

const getNature = (type: string, selectedNature: string) =>
  ({
    [personType]: naturalPersonNature.value,
    [villageOrganisationType]: villageCollectiveNature.value,
  })[type] ?? selectedNature

/**
 * Returns the registered capital in units of 10,000 yuan: "500" for "500.00万元". Empty if the licence spells the number
 * out, as in "伍拾万元整".
 */
const parseCapital = (printedCapital: string) => {
  const [, figure, unit = ''] =
    /(\d+(?:\.\d+)?)([万亿元圆]?)/.exec(printedCapital.replace(/[,，\s]/g, '')) ?? []
  const factor = { 亿: 10_000, 元: 1 / 10_000, 圆: 1 / 10_000 }[unit] ?? 1
  return figure ? String(Number((Number(figure) * factor).toPrecision(12))) : ''
}

export const createCertificationRecord = (
  documentData: DocumentData,
  { nature, industries, region, tags, bank, account }: CertificationForm,
  submitter: Pick<CertificationRecord, 'yhid' | 'isRzUserid'>,
): CertificationRecord => ({
  ...getDocumentFields(documentData),
  ...submitter,
  xz: getNature(documentData.type, nature),
  sshy: industries,
  tag: tags.length ? tags : '',
  xzqh: region,
  zczb: parseCapital(getPrintedCapital(documentData)),
  kfyh: bank,
  yhzh: account,
  distinguish: '',
})

/** Returns the code of the county that assigned an identity card number: its first 6 digits, padded with zeros. */
export const getCountyCode = (identityNumber: string) =>
  /^\d{6}/.test(identityNumber) ? `${identityNumber.slice(0, 6)}00000000` : ''
