import { get, getById, post } from '../client/call'
import type { Page } from '../client/recordTypes'

/** The four levels at which a soil is named, from the soil order down to the soil series. */
export const soilLevels = ['SoilOrder', 'Subgroup', 'SoilFamily', 'SoilSeries'] as const

/** Which soil: the one of the second national census, the one expected, the one found in the field. */
export type SoilKind = 'original' | 'pre' | 'current'

type SoilNames = Partial<Record<`${SoilKind}${(typeof soilLevels)[number]}`, string>>

/** Where the soil census takes a sample, and what was found there. */
export interface SamplePoint extends SoilNames {
  /** A new point has none. */
  id?: string
  pointName?: string
  pointNumber?: string
  pointType?: string
  /** 0: the point belongs to the census plan, and keeps its name, number and plot. */
  addFlag?: number
  /** The region as it was before the last reform, level by level. */
  province?: string
  originalCity?: string
  originalCounty?: string
  originalTown?: string
  originalVillage?: string
  regionCode?: string | number
  regionName?: string
  address?: string
  /** Longitude and latitude, WGS-84. */
  jd?: number | string
  wd?: number | string
  /** Metres. */
  altitude?: number | string
  littlePlaceName?: string
  plotName?: string
  plotArea?: string
  /** The area that the profile stands for. */
  sectionalArea?: string
  motherRock?: string
  motherSoil?: string
  terrainLocation?: string
  /** Land use before, and now: a label of the dictionary "土地利用类型". */
  useType?: string
  useTypeNow?: string
  /** Centimetres. */
  soilThickness?: string
  /** How the horizons of the profile follow each other. */
  section?: string
  /** The number of horizons. */
  layers?: string
  ap1Ph?: string
  ap2Ph?: string
  bPh?: string
  /** Reactions to the tests for ferrous iron and for lime: "无" or "有". */
  ytReaction?: string
  shReaction?: string
  imagesList?: PointPhoto[] | null
  soilSpecificDescribe?: string
  fieldVerificationResults?: string
  comments?: string
  /** 1 once the soil was surveyed. */
  isChecked?: number
  updateTime?: string
  /** 0 awaits its review, 1 approved, 2 rejected. */
  reviewStatus?: number
  /** The last review. */
  sanpuReviewDTO?: { reviewOpinion?: string } | null
}

export interface PointPhoto {
  image: string
  /** Where the phone pointed, in degrees; null without a compass. */
  degree: number | null
  /** The heading's name. */
  orientation: string
  /** Where the photo was taken, WGS-84; missing without a position. */
  imagesJd?: number
  imagesWd?: number
}

/** One entry of the tree of soils. */
export interface SoilNode {
  name: string
  children?: SoilNode[] | null
  /** Of a soil series. */
  description?: string | null
}

interface PointList {
  rows?: SamplePoint[]
  total?: number
  /** 1: the user may reject what was approved. */
  role?: number
  /** 206: the user has no part in the census. */
  code?: number
}

interface PointFilters extends Partial<Page> {
  pointName: string
  pointType: string
  regionCode: string
  isChecked: string
  reviewStatus: string
}

/** `reviewOpinion` says why a point is rejected, `signature` approves it: a picture as a data address. */
type Review =
  | { checkId: string; reviewStatus: 1; signature: string }
  | { checkId: string; reviewStatus: 2; reviewOpinion: string }

/** The code of the region that the user works in. */
export const getCensusRegion = get<string | null>('/zzhc/api/sanpuCheck/getMyArea')
export const getSamplePoints = get<PointList | null, PointFilters>('/zzhc/api/sanpuCheck/list')
export const getSamplePoint = getById<SamplePoint | null>('/zzhc/api/sanpuCheck/')
export const addSamplePoint = post<unknown, SamplePoint>('/zzhc/api/sanpuCheck')
/** The survey of a point that exists. */
export const saveSoilSurvey = post<unknown, SamplePoint>('/zzhc/api/sanpuCheck/examine')
export const reviewSamplePoint = post<unknown, Review>('/zzhc/api/sanpuReview/audit')
/** The user's last signature, which can be shown and sent as it is. */
export const getLastSignature = get<string | null>('/zzhc/api/sanpuSignature')
export const getSoilTree = get<SoilNode[] | null>('/zzhc/api/sanpuLandType/treeList')
