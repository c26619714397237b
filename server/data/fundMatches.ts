import type { SampleFund } from './fundsSamples'

const splitCodes = (codes: string) => codes.split(',').filter(Boolean)

/** Returns how many of the wanted codes are offered, as a fraction from 0 to 1. */
function getCoveredShare(wantedText: string, offeredText: string) {
  const wantedCodes = splitCodes(wantedText)
  const offeredCodes = splitCodes(offeredText)
  return (
    wantedCodes.filter((code) => offeredCodes.includes(code)).length / (wantedCodes.length || 1)
  )
}

/** Returns how well a fund matches a declaration, in percent. */
const getMatchPercent = (fund: SampleFund, declaration: SampleFund) =>
  Math.round(
    40 * getCoveredShare(declaration.investmentDirection, fund.investmentDirection) +
      20 * getCoveredShare(declaration.sourceOfFunds, fund.sourceOfFunds) +
      20 * Number(declaration.investmentMethod === fund.investmentMethod) +
      20 * Math.min(1, Number(fund.totalAmount) / Number(declaration.totalAmount)),
  )

const minMatchPercent = 50

/** Returns matching pairs of an approved fund and another user's approved declaration, best matches first. */
export function findFundMatches(records: SampleFund[]) {
  const approvedRecords = records.filter(({ auditStatus }) => auditStatus === 'Approved')
  const declarations = approvedRecords.filter(({ operationType }) => operationType === 'Apply')
  return approvedRecords
    .filter(({ operationType }) => operationType === 'Release')
    .flatMap((fund) =>
      declarations
        .filter(({ updateUser }) => updateUser !== fund.updateUser)
        .map((declaration) => ({
          fund,
          declaration,
          matchSize: getMatchPercent(fund, declaration),
        })),
    )
    .filter(({ matchSize }) => matchSize >= minMatchPercent)
    .sort((a, b) => b.matchSize - a.matchSize)
}
