import type { FundTerms, NewDeclaration, NewFund, ProjectTexts } from '@/api/money/fundCalls'

/** Field values of both forms. */
export type FundDraft = FundTerms & Partial<Pick<NewFund, 'fundName'> & ProjectTexts>

const noTerms: FundTerms = {
  xzqh: '',
  totalAmount: '',
  sourceOfFunds: '',
  investmentDirection: '',
  investmentMethod: '',
  returnMethod: '',
  useDuration: '',
  returnPercentage: '',
  fundDescription: '',
  contactPerson: '',
  contactNumber: '',
  contactAddress: '',
  emailAddress: '',
  wechatId: '',
  requiredMaterials: '',
  attachments: '',
}

export const newFund = (): NewFund => ({ ...noTerms, operationType: 'Release', fundName: '' })

/** `type` "0" or "": `idList` contains asset resources; otherwise products. */
export function newDeclaration(type: string | undefined, idList = ''): NewDeclaration {
  const forResources = type === '0' || type === ''
  return {
    ...noTerms,
    operationType: 'Apply',
    applyType: forResources ? 1 : 2,
    resourcesIds: forResources ? idList : '',
    proIds: forResources ? '' : idList,
    introduction: '',
    operationMode: '',
    financialPlanning: '',
    riskManagement: '',
    developmentSupport: '',
  }
}
