import type { FundFigure } from './fundFigures'

/** What a card tells of a fund, a declaration or a match. */
export interface FundCard {
  /** Without one the figures lead. */
  title?: string | null
  figures: FundFigure[]
  facts: { label: string; value?: string | null }[]
  /** Only for those who are asked for it on the phone: it stands last. */
  number: { label: string; value: string }
}

/** Who to talk to, and how. */
export const contactIn = (
  record:
    | { contactPerson?: string | number | null; contactNumber?: string | number | null }
    | null
    | undefined,
) => ({
  label: '联系人：',
  value: [record?.contactPerson, record?.contactNumber].filter(Boolean).join(' '),
})
