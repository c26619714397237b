import type { Page } from '@/api/client/recordTypes'
import { withUserId } from '@/api/client/whoAsks'
import { checkCadre, getVillageLetters, type VillageLetter } from '@/api/village/villagePeopleCalls'
import { isFlagSet } from '@/utils/isFlagSet'

/** The user of a village's letter box: a villager or an official. */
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

/** Returns the letters to an official, or those that a villager has written. */
export const getLettersFor = ({ leaderId }: LetterReader, { phone = '', ...asked }: LetterQuery) =>
  withUserId((userId) =>
    getVillageLetters({ phone, ...asked, ...(leaderId ? { leaderId } : { userId }) }),
  )

/** Whether the user may reply: only officials, and only once to each letter. */
export const mayAnswer = ({ isVillageMember }: LetterReader, { isAnswer }: VillageLetter) =>
  !isFlagSet(isAnswer) && isFlagSet(isVillageMember)
