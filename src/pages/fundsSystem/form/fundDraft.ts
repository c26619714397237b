import type { FundTerms, NewDeclaration, NewFund, ProjectTexts } from '@/api/money/fundCalls'

/** Field values of the fund form or of the declaration form. */
export type FundDraft = FundTerms & Partial<Pick<NewFund, 'fundName'> & ProjectTexts>

const emptyTerms: FundTerms = {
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

export const createFundDraft = (): NewFund => ({
  ...emptyTerms,
  operationType: 'Release',
  fundName: '',
})

/** Creates an empty declaration. `idList`: ids of asset resources if `type` is "0" or "", otherwise of products. */
export function createDeclarationDraft(type: string | undefined, idList = ''): NewDeclaration {
  const hasResources = type === '0' || type === ''
  return {
    ...emptyTerms,
    operationType: 'Apply',
    applyType: hasResources ? 1 : 2,
    resourcesIds: hasResources ? idList : '',
    proIds: hasResources ? '' : idList,
    introduction: '',
    operationMode: '',
    financialPlanning: '',
    riskManagement: '',
    developmentSupport: '',
  }
}
