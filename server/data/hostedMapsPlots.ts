import { chance, pick } from './chance'
import { positionOf, type Region, regionByCode, regionsIn } from './regions'
import { type Box, cut, middleOf, type Position, toMap, toPlane } from './regionsLand'

/** A plot of land as the crop check records it. */
export interface CheckPlot {
  /** The village's 12-digit code and five digits. */
  dkbm: string
  dkmc: string
  /** What grew there before, and what the checker and the supervisor found; empty: not yet checked. */
  type: string
  type2: string
  type2_dc: string
  /** What lies to the east, south, west and north. */
  dkdz: string
  dknz: string
  dkxz: string
  dkbz: string
  /** Area in mu. */
  scmjm: number
  zldwmc: string
  group_name: string
  /** Who contracted it, and the large grower who works it. */
  cbr: string
  zzdh: string
  /** JSON text of a list, with the headings and sectors of the photos. */
  images: string
  degree: string
  orientation: string
  images_dc: string
  degree_dc: string
  orientation_dc: string
  jd: number
  wd: number
  comments: string
  update_user: string
  /** 1 for a plot that was added in the field. */
  add_flag: 0 | 1
  /** JSON text of a GeoJSON polygon, WGS-84. */
  geom: string
}

const crops = ['水稻', '水稻', '水稻', '油菜', '玉米', '蔬菜', '大豆']
const farmers = ['周禾生', '罗秋满', '陈谷雨', '唐小满', '彭春耕', '刘青田', '邓麦香', '谢石泉']
const sides = ['水渠', '机耕路', '田埂', '山脚', '菜地']

const fields = 30
/** From the middle of a village's fields to their edge, in degrees. */
const reach = 0.0028
const balk = 0.00004

function plotOf(village: Region, cell: Box, index: number): CheckPlot {
  const dkbm = village.code.slice(0, 12) + String(index + 1).padStart(5, '0')
  const [west, south, east, north] = cell
  const ring = (
    [
      [west + balk, south + balk],
      [east - balk, south + balk],
      [east - balk, north - balk],
      [west + balk, north - balk],
    ] as Position[]
  ).map((corner) => toMap(corner).map((degrees) => Number(degrees.toFixed(6))))
  const [jd, wd] = middleOf(cell)
  const type = pick(crops, 'crop', dkbm)
  const group = 1 + Math.floor((index * 5) / fields)
  return {
    dkbm,
    dkmc: `${group}组${index + 1}号`,
    type,
    type2: chance('checked', dkbm) < 0.3 ? type : '',
    type2_dc: '',
    dkdz: pick(sides, 'east', dkbm),
    dknz: pick(sides, 'south', dkbm),
    dkxz: pick(sides, 'west', dkbm),
    dkbz: pick(sides, 'north', dkbm),
    scmjm: Number(((east - west) * (north - south) * 98_000 * 111_320 * 0.0015).toFixed(2)),
    zldwmc: village.name,
    group_name: `${group}组`,
    cbr: pick(farmers, 'farmer', dkbm),
    zzdh: chance('grower', dkbm) < 0.2 ? pick(farmers, 'grower', dkbm) : '',
    images: '[]',
    degree: '',
    orientation: '',
    images_dc: '[]',
    degree_dc: '',
    orientation_dc: '',
    jd: Number(jd.toFixed(6)),
    wd: Number(wd.toFixed(6)),
    comments: '',
    update_user: '',
    add_flag: 0,
    geom: JSON.stringify({ type: 'Polygon', coordinates: [ring] }),
  }
}

const plots = new Map<string, CheckPlot[]>()

/** The plots of one village. What is changed, added or taken away here shows on the map. */
export function plotsOf(village: Region): CheckPlot[] {
  let found = plots.get(village.code)
  if (!found) {
    // South of the houses.
    const [x, y] = toPlane(positionOf(village))
    const land: Box = [x - reach, y - 3 * reach, x + reach, y - reach]
    found = cut(land, fields, village.code).map((cell, index) => plotOf(village, cell, index))
    plots.set(village.code, found)
  }
  return found
}

/** The plots of a village or a town, by a code of any length. */
export function plotsIn(code: string): CheckPlot[] {
  const region = regionByCode(code)
  if (region?.level === 5) return plotsOf(region)
  return region?.level === 4 ? regionsIn(region).flatMap(plotsOf) : []
}

export const plotByCode = (dkbm: string) =>
  plotsIn(dkbm.slice(0, 12)).find((plot) => plot.dkbm === dkbm)
