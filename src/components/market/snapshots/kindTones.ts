import type { Tone } from '../../cards/stateLook'

/** Colours for the labels of snapshot kinds, by group. Religious sites have none. */
export const kindTones: Partial<Record<string, Tone>> = {
  乡村游: 'active',
  乡村购: 'waiting',
  乡村管理: 'bad',
  乡村食宿: 'waiting',
}
