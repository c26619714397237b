import type { Page } from '@/api/client/recordTypes'
import { withUserId } from '@/api/client/whoAsks'
import { checkCadre, getVillageLetters, type VillageLetter } from '@/api/village/villagePeopleCalls'
import { isSet } from '@/utils/isSet'

/** Who opens a village's letter box. */
type LetterReader = NonNullable<Awaited<ReturnType<typeof checkCadre>>['data']>

export async function getLetterReader() {
  const { code, data } = await withUserId((userId) => checkCadre({ userId }))
  return { code, data: data ?? {} }
}

interface Asked extends Page {
  villageId: string
  phone?: string
  isAnswer?: '' | '0' | '1'
}

/** A cadre gets the letters to him, anybody else those that he wrote. */
export const getLettersFor = ({ leaderId }: LetterReader, { phone = '', ...asked }: Asked) =>
  withUserId((userId) =>
    getVillageLetters({ phone, ...asked, ...(leaderId ? { leaderId } : { userId }) }),
  )

/** Only a cadre answers, and each letter once. */
export const mayAnswer = ({ isVillageMember }: LetterReader, { isAnswer }: VillageLetter) =>
  !isSet(isAnswer) && isSet(isVillageMember)
