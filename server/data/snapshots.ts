import dayjs from 'dayjs'
import { people } from '../people'
import { newId } from '../reply'
import { chance, pick } from './chance'
import { marks } from './marks'
import { regionByCode } from './regions'
import { addressOf, spots } from './spots'

/** Group, kind, what the photo shows, what people say, and names of such places. */
const kinds = [
  ['乡村游', '旅游景点', 'photos/terraces', '日出最好看', '云梯田观景台 百亩油菜花海'],
  ['乡村游', '古树民俗', 'photos/forest', '树下乘凉，听老人讲古', '千年香樟 老戏台'],
  ['乡村游', '乡村体验', 'photos/picking', '带孩子摘果子，边摘边吃', '亲子采摘园 农耕体验营'],
  ['乡村购', '主要农产品', 'products/rice', '新米上市，煮粥特别香', '再生稻米 高山香米'],
  ['乡村购', '集市作坊', 'photos/house', '现榨现卖，逢三逢八赶集', '老油坊 豆腐作坊'],
  ['乡村管理', '水库湖河', 'photos/reservoir', '水清岸绿，请勿下水', '青石水库 月亮塘'],
  ['乡村管理', '学校', 'photos/school', '操场刚翻新', '中心小学 村幼儿园'],
  ['乡村食宿', '乡村美食', 'photos/fish', '土灶柴火，提前半天预订', '柴火鱼馆 土菜馆'],
  ['乡村食宿', '乡村民宿', 'photos/homestay', '推窗见山，晚上能看星星', '竹里民宿 溪边小院'],
] as const

const photoOf = (picture: string, id: string) =>
  chance('photo', id) < 0.85 ? JSON.stringify([`/images/${picture}-${id}.jpg`]) : '[]'

/** Guesthouses have a pin of another name. */
export const pinOf = (kind: string) => (kind === '乡村民宿' ? '乡村住宿' : kind)

const opinions = ['风景很美，下次还来', '路好走，停车方便', '价格实在', '周末人多，建议早点到']

const reviews = ['待审核', '审核不通过', ...Array<string>(10).fill('审核通过')]

/** Field snapshots: maps, lists and details show the same ones. Newest first. */
export const snapshots = spots.map((spot, index) => {
  const id = String(1850000000000000000n + BigInt(index))
  const [clapType, clapLowLevel, picture, shortRecommend, names] = pick(kinds, id)
  const author = people[index % people.length]!
  const village = regionByCode(spot.regionCode)!
  const sight = pick(names.split(' '), 'name', id)
  const shzt = pick(reviews, 'review', id)
  return {
    ...spot,
    id,
    userId: author.userId,
    nickName: author.nickname,
    head_img: author.headImg,
    name: village.name + sight,
    sight,
    iconName: pinOf(clapLowLevel),
    clapType,
    clapLowLevel,
    shortRecommend,
    experienceFeelings: chance('visited', id) < 0.7 ? pick(opinions, 'visit', id) : '',
    linkman: chance('linkman', id) < 0.8 ? village.name + '村部' : '',
    contact: `1380000${String(Math.floor(10_000 * chance('phone', id))).padStart(4, '0')}`,
    address: addressOf(spot),
    dictCode: spot.regionCode,
    dictName: village.fullname,
    file: photoOf(picture, id),
    feelingPictures: photoOf(picture, `${id}-2`),
    fileType: 'picture',
    collectNum: Math.floor(90 * chance('collected', id)),
    commentNum: Math.floor(40 * chance('comments', id)),
    comprehensiveVo: Math.floor(5 * chance('stars', id)) + 1,
    shzt,
    auditOpinion: shzt === '审核不通过' ? '照片模糊，请重新拍摄' : '',
    publishTime: dayjs()
      .subtract(index * 5 + 1, 'hour')
      .format('YYYY-MM-DD HH:mm:ss'),
  }
})

export type SampleSnapshot = (typeof snapshots)[number]

/** Snapshots and their comments show to others once they are approved. */
export const isApproved = ({ shzt }: { shzt: string }) => shzt === '审核通过'

const orders: Partial<Record<string, 'commentNum' | 'collectNum' | 'comprehensiveVo'>> = {
  comment: 'commentNum',
  collect: 'collectNum',
  good: 'comprehensiveVo',
}

/** In the order that the user chose; without one as they stand. */
export function bySpecialSort(a: SampleSnapshot, b: SampleSnapshot, specialSort = '') {
  const order = orders[specialSort]
  return order ? b[order] - a[order] : 0
}

/** Newest first within each snapshot. */
export const comments = snapshots.flatMap(({ id: clapId, commentNum, publishTime }) =>
  Array.from({ length: commentNum }, (_, index) => {
    const author = pick(people, 'commenter', clapId, index)
    const level = 3 + Math.floor(3 * chance('level', clapId, index))
    return {
      id: newId(),
      clapId,
      userId: author.userId,
      commentUsername: author.nickname,
      commentHeadImg: author.headImg,
      comment: pick(opinions, 'opinion', clapId, index),
      level,
      levelVo: `${level}.0`,
      shzt: '审核通过',
      publishTime: dayjs(publishTime)
        .add(commentNum - index, 'minute')
        .format('YYYY-MM-DD HH:mm:ss'),
    }
  }),
)

export type SampleComment = (typeof comments)[number]

export const collections = marks('collects', snapshots.filter(isApproved), 'collectNum')
