import type { Choice } from '@/components/form/choice'

export const distanceChoices: Choice[] = ['1', '2', '5', '10'].map((value) => ({
  text: `${value}公里`,
  value,
}))
