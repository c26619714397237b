import dayjs from 'dayjs'
import { getDictionary } from './dictionaries'
import { type SamplePoint, samplePoints } from './hostedMapsPoints'
import { getRegionPath } from './regionsSamples'
import { pick, randomBetween, seededRandom } from './seededRandom'
import { soilPaths } from './soils'

/** A sample point with the data of its survey. */
export interface CensusPoint extends SamplePoint {
  pointType: string
  regionName: string
  updateTime: string
  /** 0: not reviewed yet, 1: approved, 2: rejected. */
  reviewStatus: number
  sanpuReviewDTO: { reviewOpinion: string } | null
  [field: string]: unknown
}

export const fullNameOf = (code: string) =>
  getRegionPath(code)
    .map(({ name }) => name)
    .join('')

const createSoilFields = (kind: string, id: string) => {
  const [order, subgroup, family, series] = pick(soilPaths, kind, id)
  return {
    [`${kind}SoilOrder`]: order,
    [`${kind}Subgroup`]: subgroup,
    [`${kind}SoilFamily`]: family,
    [`${kind}SoilSeries`]: series,
  }
}

const directions = ['北', '东', '南', '西']
const photosOf = ({ id, jd, wd }: SamplePoint) =>
  Array.from({ length: 1 + Math.floor(seededRandom('photos', id) * 4) }, (_, index) => ({
    image: `/images/photos/${pick(['terraces', 'paddy', 'orchard'], id, index)}-${id.slice(-3)}-${index}.jpg`,
    degree: (index % 4) * 90,
    orientation: directions[index % 4],
    imagesJd: jd,
    imagesWd: wd,
  }))

function createSurvey(point: SamplePoint) {
  const { id } = point
  const randomNumber = (low: number, high: number, digits: number, name: string) =>
    randomBetween(low, high, name, id).toFixed(digits)
  return {
    ...createSoilFields('current', id),
    littlePlaceName: pick(['塘湾', '石桥坳', '柳树坡', '油茶冲', '老屋场'], 'place', id),
    motherRock: pick(['花岗岩', '板页岩', '砂岩'], 'rock', id),
    motherSoil: pick(getDictionary('成土母质'), 'soil', id).label,
    terrainLocation: pick(getDictionary('三普地形部位'), 'terrain', id).label,
    useTypeNow: pick(['水田', '旱地', '果园', '茶园'], 'now', id),
    soilThickness: randomNumber(40, 120, 0, 'thickness'),
    section: 'Aa-Ap-W-C',
    layers: '4',
    ap1Ph: randomNumber(4.8, 6.9, 1, 'ap1'),
    ap2Ph: randomNumber(5, 7, 1, 'ap2'),
    bPh: randomNumber(5.2, 7.2, 1, 'b'),
    ytReaction: '无',
    shReaction: pick(['无', '有'], 'lime', id),
    imagesList: photosOf(point),
    soilSpecificDescribe:
      '耕作层灰棕色，壤黏土，团块状结构，根系较多；犁底层紧实，见少量锈纹锈斑。',
    fieldVerificationResults: '图斑界线与实地一致，土种名称无误。',
    comments: '',
  }
}

const rejectionReasons = ['照片里看不到剖面，请补拍', '现土种与剖面描述不符，请重新核对']

/** Returns the review of a point. Surveyed points are pending, approved or rejected. */
function createReview({ id, isChecked }: SamplePoint) {
  const reviewStatus = isChecked ? Math.floor(seededRandom('review', id) * 3) : 0
  const reviewOpinion = pick(rejectionReasons, 'reason', id)
  return { reviewStatus, sanpuReviewDTO: reviewStatus === 2 ? { reviewOpinion } : null }
}

const createDetails = (point: SamplePoint, index: number): Omit<CensusPoint, keyof SamplePoint> => {
  const { id, regionCode } = point
  const [province, city, county, town, village] = getRegionPath(regionCode).map(({ name }) => name)
  return {
    pointNumber: `4301${String(index + 1).padStart(6, '0')}`,
    pointType: pick(getDictionary('点位类型'), 'type', id).label,
    // One in five points was added in the field.
    addFlag: index % 5 === 4 ? 1 : 0,
    province,
    originalCity: city,
    originalCounty: county,
    originalTown: town,
    originalVillage: village,
    regionName: fullNameOf(regionCode),
    address: `${fullNameOf(regionCode)}${1 + (index % 9)}组`,
    altitude: randomBetween(45, 210, 'altitude', id).toFixed(2),
    plotName: `${pick(['大丘', '长田', '庙边', '塘下'], 'plot', id)}${(index % 7) + 1}号田`,
    plotArea: randomBetween(0.8, 6, 'area', id).toFixed(2),
    sectionalArea: randomBetween(20, 300, 'profile', id).toFixed(1),
    useType: pick(['水田', '旱地', '果园'], 'use', id),
    ...createSoilFields('original', id),
    ...createSoilFields('pre', id),
    ...(point.isChecked && createSurvey(point)),
    ...createReview(point),
    updateTime: point.isChecked
      ? dayjs()
          .subtract(index * 7 + 3, 'hour')
          .format('YYYY-MM-DD HH:mm:ss')
      : '',
  }
}

for (const [index, point] of samplePoints.entries())
  Object.assign(point, createDetails(point, index))

/** The same objects as `samplePoints`, so that the hosted map shows changes to them. */
export const censusPoints = samplePoints as CensusPoint[]
