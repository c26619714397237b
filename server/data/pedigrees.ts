import { people } from '../core/people'
import { getRegionPath } from './regionsSamples'
import { createSamples } from './samples'

export interface Pedigree {
  id: string
  userId: string
  number: string
  surname: string
  name: string
  addressCode: string
  hallName: string
  introduction: string
  /** URLs as JSON text. In the sample records, each URL ends in ";". */
  pictures: string
  contacts: string
  contactsPhone: string
  createTime: string
  updateTime: string
}

const surnames = '田 禾 谷 麦 苗 乔 桑 柳 温 程 欧阳 茅 柏 司徒'.split(' ')
const hallNames = '敦本堂 世德堂 崇文堂 耕读堂 怀远堂'.split(' ')
const historyTexts = [
  '始迁祖自江右挑担而来，见此地两水相抱、土厚泉甘，遂结庐开荒。三百年间，子孙分作四房，散居上下七个自然村。',
  '本谱三修于民国十二年，四修因故中断。今由各房推举十二人，走访老人、抄录碑文，历时两年重新编成。',
  '祖训：勤耕读，睦乡邻，慎终追远。凡我族人，无论在乡在外，婚丧嫁娶皆当告于祠堂，添丁进口皆当录于此谱。',
]

/** Pedigrees of the sample accounts. The first one belongs to the enterprise account. */
export const pedigrees = createSamples('pedigree', 42, (sample): Pedigree => {
  const surname = surnames[sample.index % surnames.length]!
  const [, , county] = getRegionPath(sample.spot.regionCode)
  const photos = sample.photos('photos/village', sample.index % 4 === 3 ? 0 : 5)
  const isIncomplete = sample.index % 7 === 5
  return {
    id: sample.id,
    userId: people[(sample.index + 2) % people.length]!.userId,
    number: `ZP${String(2024_0001 + sample.index)}`,
    surname,
    name: `${sample.village.name.slice(0, 2)}${surname}氏${sample.pick(['族谱', '宗谱', '四修族谱'])}`,
    addressCode: isIncomplete ? '' : county!.code,
    hallName: isIncomplete ? '' : sample.pick(hallNames),
    introduction: isIncomplete ? '' : historyTexts.slice(sample.index % 2).join('\n'),
    pictures: photos.length ? JSON.stringify(photos.map((photo) => `${photo};`)) : '',
    contacts: isIncomplete ? '' : sample.name(),
    contactsPhone: isIncomplete ? '' : sample.phone(),
    createTime: sample.day(-60 - ((sample.index * 37) % 300), 'YYYY-MM-DD HH:mm:ss'),
    updateTime: sample.time(),
  }
})

/** Users without a sample account. The search for new collaborators finds them, too. */
export const otherUsers = createSamples('pedigree helper', 48, (sample) => ({
  id: sample.id,
  headImg: sample.withProbability(0.7) ? sample.photos('people/helper').join() : '',
  nickname: sample.name(),
  cellphone: sample.phone(),
}))

/** Collaborators of pedigrees: users, other than the owner, who may add and edit the people in the family tree. */
export const collaborations = [
  ...otherUsers.slice(0, 26).map(({ id }) => ({ familyId: pedigrees[0]!.id, userId: id })),
  ...pedigrees.slice(1).map(({ id }, index) => ({
    familyId: id,
    userId: people[(index * 3) % people.length]!.userId,
  })),
]
