import { withUserId } from '@/api/client/callsWithLogin'
import type { Page } from '@/api/client/recordTypes'
import { checkCadre, getVillageLetters, type VillageLetter } from '@/api/village/villagePeopleCalls'
import { isFlagSet } from '@/utils/isFlagSet'

/** User of a village's letter box: a villager, or an official who receives letters. */
type LetterReader = NonNullable<Awaited<ReturnType<typeof checkCadre>>['data']>

export async function getLetterReader() {
  const { code, data } = await withUserId((userId) => checkCadre({ userId }))
  return { code, data: data ?? {} }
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
