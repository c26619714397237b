import type { FundFigure } from './fundFigures'

/** Data on the card of a fund, a declaration or a match. */
export interface FundCard {
  /** Without a title, the figures are shown first. */
  title?: string | null
  figures: FundFigure[]
  facts: { label: string; value?: string | null }[]
  /** Record number. Shown last, because users only need it if someone asks for it in a phone call. */
  number: { label: string; value: string }
}

/** Returns a fact with the name and phone number of the record's contact person. */
export const createContactFact = (
  record:
    | { contactPerson?: string | number | null; contactNumber?: string | number | null }
    | null
    | undefined,
) => ({
  label: '联系人：',
  value: [record?.contactPerson, record?.contactNumber].filter(Boolean).join(' '),
})
