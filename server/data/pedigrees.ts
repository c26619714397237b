import { people } from '../core/people'
import { regionPath } from './regionsSamples'
import { samples } from './samples'

export interface Pedigree {
  id: string
  userId: string
  number: string
  surname: string
  name: string
  addressCode: string
  hallName: string
  introduction: string
  /** JSON list of URLs, some of which end in ";". */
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

/** The first one belongs to the enterprise account. */
export const pedigrees = samples('pedigree', 42, (some): Pedigree => {
  const surname = surnames[some.index % surnames.length]!
  const [, , county] = regionPath(some.spot.regionCode)
  const photos = some.photos('photos/village', some.index % 4 === 3 ? 0 : 5)
  const isBare = some.index % 7 === 5
  return {
    id: some.id,
    userId: people[(some.index + 2) % people.length]!.userId,
    number: `ZP${String(2024_0001 + some.index)}`,
    surname,
    name: `${some.village.name.slice(0, 2)}${surname}氏${some.pick(['族谱', '宗谱', '四修族谱'])}`,
    addressCode: isBare ? '' : county!.code,
    hallName: isBare ? '' : some.pick(hallNames),
    introduction: isBare ? '' : historyTexts.slice(some.index % 2).join('\n'),
    pictures: photos.length ? JSON.stringify(photos.map((photo) => `${photo};`)) : '',
    contacts: isBare ? '' : some.name(),
    contactsPhone: isBare ? '' : some.phone(),
    createTime: some.day(-60 - ((some.index * 37) % 300), 'YYYY-MM-DD HH:mm:ss'),
    updateTime: some.time(),
  }
})

/** Other users who help with pedigrees. The search finds them and the sample accounts. */
export const villagers = samples('pedigree helper', 48, (some) => ({
  id: some.id,
  headImg: some.often(0.7) ? some.photos('people/helper').join() : '',
  nickname: some.name(),
  cellphone: some.phone(),
}))

/** Users, other than the owner, who may edit a pedigree. */
export const collaborations = [
  ...villagers.slice(0, 26).map(({ id }) => ({ familyId: pedigrees[0]!.id, userId: id })),
  ...pedigrees.slice(1).map(({ id }, index) => ({
    familyId: id,
    userId: people[(index * 3) % people.length]!.userId,
  })),
]
