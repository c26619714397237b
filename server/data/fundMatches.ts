import type { SampleFund } from './fundsSamples'

const splitCodes = (codes: string) => codes.split(',').filter(Boolean)

/** Returns the share of the wanted codes that are offered, from 0 to 1. */
function coveredShare(wanted: string, offered: string) {
  const wantedCodes = splitCodes(wanted)
  const offeredCodes = splitCodes(offered)
  return (
    wantedCodes.filter((code) => offeredCodes.includes(code)).length / (wantedCodes.length || 1)
  )
}

/** Returns how well a fund matches a declaration, in percent. */
const matchPercent = (fund: SampleFund, declaration: SampleFund) =>
  Math.round(
    40 * coveredShare(declaration.investmentDirection, fund.investmentDirection) +
      20 * coveredShare(declaration.sourceOfFunds, fund.sourceOfFunds) +
      20 * Number(declaration.investmentMethod === fund.investmentMethod) +
      20 * Math.min(1, Number(fund.totalAmount) / Number(declaration.totalAmount)),
  )

const minMatchPercent = 50

/** Returns matching pairs of an approved fund and another user's approved declaration, best matches first. */
export function fundMatches(records: SampleFund[]) {
  const approvedRecords = records.filter(({ auditStatus }) => auditStatus === 'Approved')
  const declarations = approvedRecords.filter(({ operationType }) => operationType === 'Apply')
  return approvedRecords
    .filter(({ operationType }) => operationType === 'Release')
    .flatMap((fund) =>
      declarations
        .filter(({ updateUser }) => updateUser !== fund.updateUser)
        .map((declaration) => ({ fund, declaration, matchSize: matchPercent(fund, declaration) })),
    )
    .filter(({ matchSize }) => matchSize >= minMatchPercent)
    .sort((a, b) => b.matchSize - a.matchSize)
}
