import { personType } from '../certification/certifiedKinds'
import emblem from './exampleEmblemSide.svg'
import licence from './exampleLicence.svg'
import portrait from './examplePortraitSide.svg'

/** Document, or one side of it, to photograph. Passed to the next pages with its photo. */
export interface PaperPhoto {
  /** 1 is the licence, 2 the portrait side and 3 the emblem side of the identity card. */
  id: 1 | 2 | 3
  /** Title of the document's section; empty if another document of the section has it. */
  text: string
  /** Label below the photo. */
  personText?: string
  tipText: string
  /** Example picture, shown until there is a photo. */
  pic: string
  /** The accepted photo: its stored name, and its URL on the device. */
  imgUrl: string
  localImg: string
}

const noPhoto = { imgUrl: '', localImg: '' }

export function createPapers(type: string): PaperPhoto[] {
  const cardSides: PaperPhoto[] = [
    {
      ...noPhoto,
      id: 2,
      text: type === personType ? '个人身份证' : '法人身份证',
      personText: '身份证人像面',
      tipText: '请拍摄并上传有效身份证',
      pic: portrait,
    },
    { ...noPhoto, id: 3, text: '', personText: '身份证国徽面', tipText: '', pic: emblem },
  ]
  if (type === personType) return cardSides
  return [
    { ...noPhoto, id: 1, text: '营业执照', tipText: '请拍摄并上传营业执照', pic: licence },
    ...cardSides,
  ]
}
