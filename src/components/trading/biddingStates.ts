import type { Tone } from '@/components/cards/states'

/** Colours of the bidding states; their words come from the dictionary "竞价项目状态". */
const tones: Partial<Record<string, Tone>> = {
  2: 'good',
  3: 'active',
  21: 'waiting',
  31: 'waiting',
  43: 'waiting',
  44: 'good',
}

export const biddingTone = (jpzt: number | string | undefined): Tone => tones[jpzt ?? ''] ?? 'over'
