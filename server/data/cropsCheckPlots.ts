import dayjs from 'dayjs'
import { people } from '../core/people'
import { getFileUrl } from '../core/storedFiles'
import { recordChange } from './cropsCheckChanges'
import {
  type Box,
  centreOf,
  lonLatToPlane,
  planeToLonLat,
  type Position,
  splitBox,
} from './regionsLand'
import { positionOf, type Region, regionByCode, regionsIn } from './regionsSamples'
import { pick, randomBetween, seededRandom } from './seededRandom'

/** A plot of land as the crop check records it. */
export interface CheckPlot {
  /** The village's 12-digit code and a five-digit number. */
  dkbm: string
  dkmc: string
  /** Planting type: the previous one, the checker's finding and the supervisor's. Findings are empty until a check. */
  type: string
  type2: string
  type2_dc: string
  /** Neighbouring land to the east, south, west and north. */
  dkdz: string
  dknz: string
  dkxz: string
  dkbz: string
  /** Area in mu. */
  scmjm: number
  zldwmc: string
  group_name: string
  /** Names of the contractor, and of the large-scale grower who cultivates the plot. */
  cbr: string
  zzdh: string
  /** Photos as a JSON list, their headings in degrees, and their compass directions; `_dc`: the supervisor's photos. */
  images: string
  degree: string
  orientation: string
  images_dc: string
  degree_dc: string
  orientation_dc: string
  /** Positions of checker and supervisor during the check. In the sample plots, `jd` and `wd` are the plot's centre. */
  jd: number | string
  wd: number | string
  jd_dc: number | string
  wd_dc: number | string
  comments: string
  /** Id of the last checker, and time of the check. */
  update_user: string
  update_time: string
  /** 1 for a plot that was added in the field. */
  add_flag: 0 | 1
  /** JSON text of a GeoJSON polygon, WGS-84. */
  geom: string
}

const emptyPlot: Omit<CheckPlot, 'dkbm' | 'dkmc' | 'zldwmc' | 'geom'> = {
  type: '',
  type2: '',
  type2_dc: '',
  dkdz: '',
  dknz: '',
  dkxz: '',
  dkbz: '',
  scmjm: 0,
  group_name: '',
  cbr: '',
  zzdh: '',
  images: '[]',
  degree: '',
  orientation: '',
  images_dc: '[]',
  degree_dc: '',
  orientation_dc: '',
  jd: '',
  wd: '',
  jd_dc: '',
  wd_dc: '',
  comments: '',
  update_user: '',
  update_time: '',
  add_flag: 0,
}

const crops = ['早稻', '早稻', '早稻', '油菜', '玉米', '蔬菜', '大豆', '撂荒']
const farmers = ['周禾生', '罗秋满', '陈谷雨', '唐小满', '彭春耕', '刘青田', '邓麦香', '谢石泉']
const growers = [...farmers.slice(0, 5), '青禾溪谷种植专业合作社联合社楸渡分社']
const borderFeatures = ['水渠', '机耕路', '田埂', '山脚', '菜地']

/** People who have checked plots before. Only the first one has an account. */
const checkers = [
  { userId: people[6]!.userId, name: people[6]!.realName },
  { userId: '1750000000000000901', name: '柳长河' },
  { userId: '1750000000000000902', name: '茅晓芸' },
]

const fieldsPerVillage = 30
/** Usual distance from the centre of a village's fields to their edge, in degrees. */
const fieldRadius = 0.0028
/** One village has 2,000 plots, to test the map with a large amount of data. */
const largeVillage = { code: '43010400500400', fields: 2000, reach: 0.02 }
const fieldMargin = 0.00004

function createPlot(village: Region, cell: Box, index: number, count: number): CheckPlot {
  const dkbm = createPlotCode(village, index + 1)
  const [west, south, east, north] = cell
  const ring = (
    [
      [west + fieldMargin, south + fieldMargin],
      [east - fieldMargin, south + fieldMargin],
      [east - fieldMargin, north - fieldMargin],
      [west + fieldMargin, north - fieldMargin],
    ] as Position[]
  ).map((corner) => planeToLonLat(corner).map((degrees) => Number(degrees.toFixed(6))))
  const [jd, wd] = centreOf(cell)
  const type = pick(crops, 'crop', dkbm)
  const group = 1 + Math.floor((index * 5) / count)
  const plot: CheckPlot = {
    ...emptyPlot,
    dkbm,
    dkmc: `${group}组${index + 1}号`,
    type,
    dkdz: pick(borderFeatures, 'east', dkbm),
    dknz: pick(borderFeatures, 'south', dkbm),
    dkxz: pick(borderFeatures, 'west', dkbm),
    dkbz: pick(borderFeatures, 'north', dkbm),
    scmjm: Number(((east - west) * (north - south) * 98_000 * 111_320 * 0.0015).toFixed(2)),
    zldwmc: village.name,
    group_name: `${group}组`,
    cbr: pick(farmers, 'farmer', dkbm),
    zzdh: seededRandom('large', dkbm) < 0.3 ? pick(growers, 'grower', dkbm) : '',
    jd: Number(jd.toFixed(6)),
    wd: Number(wd.toFixed(6)),
    // The last plot was added in the field.
    add_flag: index === count - 1 ? 1 : 0,
    geom: JSON.stringify({ type: 'Polygon', coordinates: [ring] }),
  }
  if (!plot.add_flag && seededRandom('checked', dkbm) < 0.3) addEarlierChecks(plot)
  return plot
}

const createPlotCode = (village: Region, number: number) =>
  village.code.slice(0, 12) + String(number).padStart(5, '0')

/** Adds checks from the last few days to a plot: one, or several by people who disagree. */
function addEarlierChecks(plot: CheckPlot) {
  const { dkbm } = plot
  const checkCount =
    seededRandom('disputed', dkbm) < 0.25 ? 2 + Math.floor(seededRandom('people', dkbm) * 2) : 1
  const firstCheckerIndex = Math.floor(seededRandom('checker', dkbm) * checkers.length)
  const daysAgo = randomBetween(0, 7, 'day', dkbm)
  for (let checkIndex = 0; checkIndex < checkCount; checkIndex++) {
    const checker = checkers[(firstCheckerIndex + checkIndex) % checkers.length]!
    const otherCrops = crops.filter((crop) => crop !== (plot.type2 || plot.type))
    const differs = checkCount > 1 || seededRandom('other', dkbm) < 0.2
    const foundCrop = differs ? pick(otherCrops, 'found', dkbm, checkIndex) : plot.type
    const photos = [1, 2].map(
      (photo) => `${getFileUrl(`photos/paddy-${dkbm.slice(-3)}-${photo}.jpg`)};`,
    )
    const createTime = dayjs()
      .subtract(daysAgo + (checkCount - checkIndex - 1) / 3, 'day')
      .format('YYYY-MM-DD HH:mm:ss')
    recordChange(plot, {
      userId: checker.userId,
      fullname: checker.name,
      type2: foundCrop,
      createTime,
      images: photos.join().replaceAll(';', ''),
      comments: checkIndex ? '与上次核查结果不一致，已到现场重新确认。' : '',
    })
    Object.assign(plot, {
      type2: foundCrop,
      images: JSON.stringify(photos),
      degree: '45,225',
      orientation: '东北,西南',
      update_user: checker.userId,
      update_time: createTime,
    })
  }
}

const plotsByVillage = new Map<string, CheckPlot[]>()

/** Returns the plots of a village. The hosted map shows changes to this list. */
function plotsOf(village: Region): CheckPlot[] {
  let villagePlots = plotsByVillage.get(village.code)
  if (!villagePlots) {
    const [x, y] = lonLatToPlane(positionOf(village))
    const isLarge = village.code === largeVillage.code
    // The fields lie south of the village's centre, or in the large village all around it.
    const fieldsBox: Box = isLarge
      ? [
          x - largeVillage.reach,
          y - largeVillage.reach,
          x + largeVillage.reach,
          y + largeVillage.reach,
        ]
      : [x - fieldRadius, y - 3 * fieldRadius, x + fieldRadius, y - fieldRadius]
    const count = isLarge ? largeVillage.fields : fieldsPerVillage
    villagePlots = splitBox(fieldsBox, count, village.code).map((cell, index) =>
      createPlot(village, cell, index, count),
    )
    plotsByVillage.set(village.code, villagePlots)
  }
  return villagePlots
}

/** Returns the plots of a county, town or village, whose code may lack trailing zeros. */
export function plotsIn(code: string): CheckPlot[] {
  const region = regionByCode(code)
  return region && region.level > 2 ? plotsBelow(region) : []
}

const plotsBelow = (region: Region): CheckPlot[] =>
  region.level === 5 ? plotsOf(region) : regionsIn(region).flatMap(plotsBelow)

const villageOf = (dkbm: string) => regionByCode(dkbm.slice(0, 12))

export const plotByCode = (dkbm: string) =>
  plotsIn(dkbm.slice(0, 12)).find((plot) => plot.dkbm === dkbm)

/** Adds a plot with the next number in the village. */
export function addPlot(
  village: Region,
  plot: Partial<CheckPlot> & Pick<CheckPlot, 'dkmc' | 'geom'>,
) {
  const existingPlots = plotsOf(village)
  const lastNumber = Math.max(0, ...existingPlots.map(({ dkbm }) => Number(dkbm.slice(12))))
  const dkbm = createPlotCode(village, lastNumber + 1)
  const newPlot: CheckPlot = { ...emptyPlot, ...plot, dkbm, zldwmc: village.name, add_flag: 1 }
  existingPlots.push(newPlot)
  return newPlot
}

export function removePlot(plot: CheckPlot) {
  const remainingPlots = plotsOf(villageOf(plot.dkbm)!)
  remainingPlots.splice(remainingPlots.indexOf(plot), 1)
}
