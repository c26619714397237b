import type { SampleFund } from './fundsSamples'

const listOf = (codes: string) => codes.split(',').filter(Boolean)

/** Returns the share of the wanted codes that are offered, from 0 to 1. */
function covered(wanted: string, offered: string) {
  const all = listOf(wanted)
  const there = listOf(offered)
  return all.filter((code) => there.includes(code)).length / (all.length || 1)
}

/** Returns how well a fund matches a declaration, in percent. */
const matchOf = (fund: SampleFund, declaration: SampleFund) =>
  Math.round(
    40 * covered(declaration.investmentDirection, fund.investmentDirection) +
      20 * covered(declaration.sourceOfFunds, fund.sourceOfFunds) +
      20 * Number(declaration.investmentMethod === fund.investmentMethod) +
      20 * Math.min(1, Number(fund.totalAmount) / Number(declaration.totalAmount)),
  )

const worthTelling = 50

/** Returns matching pairs of an approved fund and another user's approved declaration, best matches first. */
export function fundMatches(records: SampleFund[]) {
  const passed = records.filter(({ auditStatus }) => auditStatus === 'Approved')
  const declarations = passed.filter(({ operationType }) => operationType === 'Apply')
  return passed
    .filter(({ operationType }) => operationType === 'Release')
    .flatMap((fund) =>
      declarations
        .filter(({ updateUser }) => updateUser !== fund.updateUser)
        .map((declaration) => ({ fund, declaration, matchSize: matchOf(fund, declaration) })),
    )
    .filter(({ matchSize }) => matchSize >= worthTelling)
    .sort((a, b) => b.matchSize - a.matchSize)
}
