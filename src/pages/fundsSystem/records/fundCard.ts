import type { FundFigure } from './fundFigures'

/** Data on the card of a fund, a declaration or a match. */
export interface FundCard {
  /** Without a title, the figures are shown first. */
  title?: string | null
  figures: FundFigure[]
  facts: { label: string; value?: string | null }[]
  /** Shown last, because users need it only if they are asked for it on the phone. */
  number: { label: string; value: string }
}

/** Returns the contact's name and phone number. */
export const createContactFact = (
  record:
    | { contactPerson?: string | number | null; contactNumber?: string | number | null }
    | null
    | undefined,
) => ({
  label: '联系人：',
  value: [record?.contactPerson, record?.contactNumber].filter(Boolean).join(' '),
})
