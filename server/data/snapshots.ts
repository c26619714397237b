import dayjs from 'dayjs'
import { people } from '../core/people'
import { createId } from '../core/reply'
import { getFileUrl } from '../core/storedFiles'
import { createMarkStore } from './recordMarks'
import { regionByCode } from './regionsSamples'
import { pick, randomBetween, seededRandom } from './seededRandom'
import { allKinds, commonKinds, getExtraFields } from './snapshotKindSamples'
import { addressOf, sampleVillages, type Spot, spots } from './spots'

/** Additional positions around the default centres of maps, so that a user who moves the map finds more places. */
const additionalSpots = Array.from({ length: 900 }, (_, index): Spot => {
  const [jd, wd] = [
    [112.95, 28.2],
    [112.896, 28.181],
    [112.8785, 28.231],
  ][index % 3]!
  const addJitter = (coordinate = 0, axis: string) =>
    Number((coordinate + randomBetween(-0.03, 0.03, 'snapshot', axis, index)).toFixed(6))
  return {
    jd: addJitter(jd, 'east'),
    wd: addJitter(wd, 'north'),
    regionCode: pick(sampleVillages, 'snapshot', index).code,
  }
})

const photoOf = (picture: string, id: string) =>
  seededRandom('photo', id) < 0.85 ? JSON.stringify([getFileUrl(`${picture}-${id}.jpg`)]) : '[]'

/** Returns the files of a snapshot: one photo or none, and at some `additionalSpots` a video or three photos. */
function mediaOf(picture: string, id: string, isAdditional: boolean) {
  if (isAdditional && seededRandom('film', id) < 0.06)
    return { file: JSON.stringify([getFileUrl(`films/${id}.mp4`)]), fileType: 'video' }
  const hasSeveralPhotos = isAdditional && seededRandom('more photos', id) < 0.3
  const file = hasSeveralPhotos
    ? JSON.stringify([1, 2, 3].map((number) => getFileUrl(`${picture}-${id}-${number}.jpg`)))
    : photoOf(picture, id)
  return { file, fileType: 'picture' }
}

/** Names of the map pins for kinds that have none with their own name. */
const pinNames: Partial<Record<string, string>> = {
  乡村民宿: '乡村住宿',
  佛教: '名胜古迹',
  道教: '名胜古迹',
  伊斯兰教: '名胜古迹',
  天主教: '名胜古迹',
  基督教: '名胜古迹',
}
export const pinNameOf = (kind: string) => pinNames[kind] ?? kind

const commentTexts = ['风景很美，下次还来', '路好走，停车方便', '价格实在', '周末人多，建议早点到']

const reviewStates = ['待审核', '审核不通过', ...Array<string>(10).fill('审核通过')]

/** Snapshots that maps, lists and detail pages show. Newest first. */
export const snapshots = [...spots, ...additionalSpots].map((spot, index) => {
  const id = String(1850000000000000000n + BigInt(index))
  const isAdditional = index >= spots.length
  const [clapType, clapLowLevel, picture, shortRecommend, names] = pick(
    isAdditional ? allKinds : commonKinds,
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
    iconName: pinNameOf(clapLowLevel),
    clapType,
    clapLowLevel,
    shortRecommend,
    experienceFeelings: seededRandom('visited', id) < 0.7 ? pick(commentTexts, 'visit', id) : '',
    linkman: seededRandom('linkman', id) < 0.8 ? village.name + '村部' : '',
    contact: `1380000${String(Math.floor(10_000 * seededRandom('phone', id))).padStart(4, '0')}`,
    address: addressOf(spot),
    dictCode: spot.regionCode,
    dictName: village.fullname,
    ...mediaOf(picture, id, isAdditional),
    feelingPictures: photoOf(picture, `${id}-2`),
    ...getExtraFields(clapLowLevel),
    collectNum: Math.floor(90 * seededRandom('collected', id)),
    commentNum: Math.floor((isAdditional ? 6 : 40) * seededRandom('comments', id)),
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

const entityOwners = people.filter(({ entities }) => entities.some(({ shzt }) => shzt === '1'))

/** Whether a snapshot is of a kind. The kind "经营主体" consists of all snapshots by owners of certified entities. */
export const isOfKind = ({ clapLowLevel, userId }: SampleSnapshot, kind: string) =>
  kind === '经营主体'
    ? entityOwners.some((owner) => owner.userId === userId)
    : clapLowLevel === kind

const sortFields: Partial<Record<string, 'commentNum' | 'collectNum' | 'comprehensiveVo'>> = {
  comment: 'commentNum',
  collect: 'collectNum',
  good: 'comprehensiveVo',
}

/** Compares two snapshots for sorting by the user's choice. Without a choice, their order doesn't change. */
export function compareSnapshots(a: SampleSnapshot, b: SampleSnapshot, specialSort = '') {
  const sortField = sortFields[specialSort]
  return sortField ? b[sortField] - a[sortField] : 0
}

/** Comments on the snapshots. Newest first within each snapshot. */
export const comments = snapshots.flatMap(({ id: clapId, commentNum, publishTime }) =>
  Array.from({ length: commentNum }, (_, index) => {
    const author = pick(people, 'commenter', clapId, index)
    const level = 3 + Math.floor(3 * seededRandom('level', clapId, index))
    return {
      id: createId(),
      clapId,
      userId: author.userId,
      commentUsername: author.nickname,
      commentHeadImg: author.headImg,
      comment: pick(commentTexts, 'opinion', clapId, index),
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

export const favourites = createMarkStore('collects', snapshots.filter(isApproved), 'collectNum')
