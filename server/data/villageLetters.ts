import { people } from '../core/people'
import { createSamples } from './samples'
import { villageCadres } from './villageCadres'

const letterTexts = [
  [
    '三组到水口的路灯坏了两盏，孩子晚自习回来看不清路，请安排人修一下。',
    '已联系电工，本周五前换好。',
  ],
  [
    '低保复核需要带哪些材料？我父亲行动不便，能不能上门办理？',
    '带户口本和病历即可，网格员周三上门。',
  ],
  ['水渠在我家田边塌了一段，马上要放水插秧了。', '明天上午带人来看，先用沙袋围住。'],
  [
    '建议村里把晒谷坪的使用排个时间表。去年秋收时几家挤在一起，后来的只能晒在路上，过往车辆又多，很不安全。如果能提前三天登记、按组错开，大家都方便。我愿意帮忙登记。',
    '这个办法好，已列入下次村民代表会议讨论，届时请您来说说想法。',
  ],
  ['孩子想申请助学金，去哪里开证明？', '到村部找会计开，工作日都在。'],
] as const

/** Letters from sample accounts to the villages' cadres. The cadre who has an account has several pages of them. */
export const villageLetters = villageCadres.flatMap((cadre) =>
  createSamples(`letter ${cadre.id}`, cadre.userId ? 25 : 1, (sample) => {
    const [leftMessage, answer] =
      letterTexts[(sample.index + Math.floor(sample.index / 5)) % letterTexts.length]!
    const writer = people[sample.index % 5]!
    const isAnswered = sample.index % 3 > 0
    return {
      id: sample.id,
      villageId: cadre.villageId,
      userId: writer.userId,
      name: writer.realName,
      phone: writer.phone,
      leader: cadre.name,
      leaderId: cadre.id,
      leftMessage: leftMessage as string,
      isAnswer: isAnswered ? 1 : 0,
      answerMessage: isAnswered ? (answer as string) : '',
    }
  }),
)
