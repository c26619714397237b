import { getById } from '../client/call'
import type { Code } from '../client/recordTypes'

export interface Certificate {
  id: string
  /** The transferred object: name, address, area, and its neighbours in the four directions. */
  xmmc: string
  xmdz: string
  zmj: Code
  szd: string
  szn: string
  szx: string
  szb: string
  xzqhText: string
  /** Trading mode as text. */
  jyfs: string
  /** Deal amount. */
  cjje: Code
  /** Contract: number, signing date, period. */
  htbh: string
  htqsrq: string
  htqzrq: string
  /** Transferor: name, address, identification code. */
  zrfqc: string
  zrfdz: string
  zrfsbm: string
  /** Transferee, likewise. */
  srfqc: string
  srfdz: string
  srfsbm: string
  /** Numbers of plots and of households. */
  dkzs: Code
  nhzs: Code
  /** Attestation: date, office, supervising authority. */
  rq: string
  operationUnit: string
  superviseDepart: string
  /** Remarks. */
  bz: string
}

/** Expects the certificate number in Base64. */
export const getCertificate = getById<Certificate | null>('/portal/api/mh/tJyglJzs/getJzsId/')
