import dayjs from 'dayjs'
import { people } from '../core/people'
import { newId } from '../core/reply'
import { createMarkStore } from './recordMarks'
import { regionByCode } from './regionsSamples'
import { pick, randomBetween, seededRandom } from './seededRandom'
import { allKinds, commonKinds, getExtraFields } from './snapshotKindSamples'
import { addressOf, sampleVillages, type Spot, spots } from './spots'

/** Further places around the positions at which maps open, so that panning shows more of them. */
const moreSpots = Array.from({ length: 900 }, (_, index): Spot => {
  const [jd, wd] = [
    [112.95, 28.2],
    [112.896, 28.181],
    [112.8785, 28.231],
  ][index % 3]!
  const addJitter = (middle = 0, axis: string) =>
    Number((middle + randomBetween(-0.03, 0.03, 'snapshot', axis, index)).toFixed(6))
  return {
    jd: addJitter(jd, 'east'),
    wd: addJitter(wd, 'north'),
    regionCode: pick(sampleVillages, 'snapshot', index).code,
  }
})

const photoOf = (picture: string, id: string) =>
  seededRandom('photo', id) < 0.85 ? JSON.stringify([`/images/${picture}-${id}.jpg`]) : '[]'

/** Returns a photo. Some of the later places have a video or several photos. */
function mediaOf(picture: string, id: string, isLater: boolean) {
  if (isLater && seededRandom('film', id) < 0.06)
    return { file: JSON.stringify([`/images/films/${id}.mp4`]), fileType: 'video' }
  const hasSeveralPhotos = isLater && seededRandom('more photos', id) < 0.3
  const file = hasSeveralPhotos
    ? JSON.stringify([1, 2, 3].map((number) => `/images/${picture}-${id}-${number}.jpg`))
    : photoOf(picture, id)
  return { file, fileType: 'picture' }
}

/** Returns the map pin for a kind. It has the kind's name, except for guesthouses. */
export const pinOf = (kind: string) => (kind === '乡村民宿' ? '乡村住宿' : kind)

const opinions = ['风景很美，下次还来', '路好走，停车方便', '价格实在', '周末人多，建议早点到']

const reviewStates = ['待审核', '审核不通过', ...Array<string>(10).fill('审核通过')]

/** Field snapshots: maps, lists and details show the same ones. Newest first. */
export const snapshots = [...spots, ...moreSpots].map((spot, index) => {
  const id = String(1850000000000000000n + BigInt(index))
  const isLater = index >= spots.length
  const [clapType, clapLowLevel, picture, shortRecommend, names] = pick(
    isLater ? allKinds : commonKinds,
    id,
  )
  const author = people[index % people.length]!
  const village = regionByCode(spot.regionCode)!
  const sight = pick(names.split(' '), 'name', id)
  const shzt = pick(reviewStates, 'review', id)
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
    experienceFeelings: seededRandom('visited', id) < 0.7 ? pick(opinions, 'visit', id) : '',
    linkman: seededRandom('linkman', id) < 0.8 ? village.name + '村部' : '',
    contact: `1380000${String(Math.floor(10_000 * seededRandom('phone', id))).padStart(4, '0')}`,
    address: addressOf(spot),
    dictCode: spot.regionCode,
    dictName: village.fullname,
    ...mediaOf(picture, id, isLater),
    feelingPictures: photoOf(picture, `${id}-2`),
    ...getExtraFields(clapLowLevel),
    collectNum: Math.floor(90 * seededRandom('collected', id)),
    commentNum: Math.floor((isLater ? 6 : 40) * seededRandom('comments', id)),
    comprehensiveVo: Math.floor(5 * seededRandom('stars', id)) + 1,
    shzt,
    auditOpinion: shzt === '审核不通过' ? '照片模糊，请重新拍摄' : '',
    publishTime: dayjs()
      .subtract(index * 5 + 1, 'hour')
      .format('YYYY-MM-DD HH:mm:ss'),
  }
})

export type SampleSnapshot = (typeof snapshots)[number]

/** Whether a snapshot or a comment is approved, and so visible to others. */
export const isApproved = ({ shzt }: { shzt: string }) => shzt === '审核通过'

const owners = people.filter(({ entities }) => entities.some(({ shzt }) => shzt === '1'))

/** Whether a snapshot is of a kind. The kind "经营主体" stands for all snapshots by owners of business entities. */
export const isOfKind = ({ clapLowLevel, userId }: SampleSnapshot, kind: string) =>
  kind === '经营主体' ? owners.some((owner) => owner.userId === userId) : clapLowLevel === kind

const sortFields: Partial<Record<string, 'commentNum' | 'collectNum' | 'comprehensiveVo'>> = {
  comment: 'commentNum',
  collect: 'collectNum',
  good: 'comprehensiveVo',
}

/** Compares two snapshots by the order that the user chose. Without one, their order doesn't change. */
export function compareSnapshots(a: SampleSnapshot, b: SampleSnapshot, specialSort = '') {
  const order = sortFields[specialSort]
  return order ? b[order] - a[order] : 0
}

/** Newest first within each snapshot. */
export const comments = snapshots.flatMap(({ id: clapId, commentNum, publishTime }) =>
  Array.from({ length: commentNum }, (_, index) => {
    const author = pick(people, 'commenter', clapId, index)
    const level = 3 + Math.floor(3 * seededRandom('level', clapId, index))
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

export const collections = createMarkStore('collects', snapshots.filter(isApproved), 'collectNum')
