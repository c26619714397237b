/** Key figure of a fund. */
export interface FundFigure {
  label: string
  value?: string | number | null
  unit: '元' | '%' | '天'
  tone?: 'price' | 'green' | 'plain'
}

/**
 * Leaves `tone` unset and passes `value` on unformatted, even if it is missing.
 */
export const createAmountFigure = (label: string, value: FundFigure['value']): FundFigure => ({
  label,
  value,
  unit: '元',
})
