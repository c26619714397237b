import { storeFile } from '../core/storedFiles'
import { createMarkStore } from './recordMarks'
import { createSamplePdf } from './samplePdf'
import { projects } from './trades'

/** Which users have registered for which projects other than biddings. */
export const supplyRegistrations = createMarkStore('supply', projects)

/** Kinds of documents that applicants submit. The last part of a name, after "、", is the kind, the others its group. */
export const materialKinds = [
  { id: '301', name: '一、主体资格、农村产权流转交易受让申请表', required: '1' },
  { id: '302', name: '一、主体资格、农业经营能力证明', required: '1' },
  { id: '303', name: '二、资信、银行资信证明或存款证明', required: '0' },
  { id: '304', name: '其他材料', required: '0' },
]

export interface Material {
  id: string
  /** Id and name of the kind of document. */
  fId: string
  flxmc: string
  fileName: string
  fileSize: string
  /** Id of the application. */
  glid: string
}

export const applicationDocuments: Material[] = []

const contractFileName = '农村产权流转交易合同（2025年第18号）.pdf'
const requestFileName = '受让申请表.pdf'

/** Stores the contract and the application form of traded projects, and returns their file names. */
export function storeDocuments() {
  for (const name of [contractFileName, requestFileName])
    storeFile(name, createSamplePdf(name.replace('.pdf', ''), ['双方已签字盖章，原件存交易中心。']))
  return { contract: contractFileName, request: requestFileName }
}
