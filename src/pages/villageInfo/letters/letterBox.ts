import { withUserId } from '@/api/client/callsWithLogin'
import type { Page } from '@/api/client/recordTypes'
import {
  checkCadre,
  getVillageCadres,
  getVillageLetters,
  type VillageLetter,
} from '@/api/village/villagePeopleCalls'
import { isFlagSet } from '@/utils/isFlagSet'
import { isSameId } from '@/utils/isSameId'

/** User of a village's letter box: a villager, or an official who receives letters. */
type LetterReader = NonNullable<Awaited<ReturnType<typeof checkCadre>>['data']>

/** Returns whether the user is an official, of any village. */
export async function checkLetterReader() {
  const { code, data } = await withUserId((userId) => checkCadre({ userId }))
  return { code, data: data ?? {} }
}

/**
 * Returns the user of this village's letter box. An official of another village counts as a villager, to see the
 * letters that he or she has written to this one.
 */
export async function getLetterReader(villageId: string): ReturnType<typeof checkLetterReader> {
  const reader = await checkLetterReader()
  const { leaderId } = reader.data
  if (!leaderId) return reader
  const { code, data: cadres } = await getVillageCadres({ villageId, cadreType: '' })
  return { code, data: cadres.some(({ id }) => isSameId(id, leaderId)) ? reader.data : {} }
}

interface LetterQuery extends Page {
  villageId: string
  phone?: string
  isAnswer?: '' | '0' | '1'
}

/** Returns the letters that an official has received, or those that a villager has written. */
export const getLettersFor = ({ leaderId }: LetterReader, { phone = '', ...query }: LetterQuery) =>
  withUserId((userId) =>
    getVillageLetters({ phone, ...query, ...(leaderId ? { leaderId } : { userId }) }),
  )

/** Whether the user may reply to a letter: only officials may, and only once. */
export const mayAnswer = ({ isVillageMember }: LetterReader, { isAnswer }: VillageLetter) =>
  !isFlagSet(isAnswer) && isFlagSet(isVillageMember)
