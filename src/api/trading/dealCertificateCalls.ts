import { getById } from '../client/call'
import type { StringOrNumber } from '../client/recordTypes'

export interface DealCertificate {
  id: string
  /** The transferred property: name, address, area, and neighbouring land to the east, south, west and north. */
  xmmc: string
  xmdz: string
  zmj: StringOrNumber
  szd: string
  szn: string
  szx: string
  szb: string
  xzqhText: string
  /** Trading mode as text. */
  jyfs: string
  /** Deal amount. */
  cjje: StringOrNumber
  /** Contract: number, signing date, period. */
  htbh: string
  htqsrq: string
  htqzrq: string
  /** Transferor: name, address, identification code. */
  zrfqc: string
  zrfdz: string
  zrfsbm: string
  /** Transferee: name, address, identification code. */
  srfqc: string
  srfdz: string
  srfsbm: string
  /** Numbers of plots and of households. */
  dkzs: StringOrNumber
  nhzs: StringOrNumber
  /** Attestation: date, office, supervising authority. */
  rq: string
  operationUnit: string
  superviseDepart: string
  /** Remarks. */
  bz: string
}

/** Loads a certificate by its number, encoded in Base64. */
export const getCertificate = getById<DealCertificate | null>('/portal/api/mh/tJyglJzs/getJzsId/')
