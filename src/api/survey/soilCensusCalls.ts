import { get, getById, post } from '../client/call'
import type { Page } from '../client/recordTypes'

/** Levels of soil classification, from soil order down to soil series. */
export const soilLevels = ['SoilOrder', 'Subgroup', 'SoilFamily', 'SoilSeries'] as const

/** Origin of soil names: second national census, preliminary prediction, field survey. */
export type SoilKind = 'original' | 'pre' | 'current'

type SoilNames = Partial<Record<`${SoilKind}${(typeof soilLevels)[number]}`, string>>

/** A sample point of the soil census, with its findings. */
export interface SamplePoint extends SoilNames {
  /** Missing for a new point. */
  id?: string
  pointName?: string
  pointNumber?: string
  pointType?: string
  /** 0: the census planned the point, so its name, number and plot can't be changed. */
  addFlag?: number
  /** Names of the regions that contained the point before the last administrative reform. */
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
  /** Altitude in metres. */
  altitude?: number | string
  littlePlaceName?: string
  plotName?: string
  plotArea?: string
  /** Area that the soil profile represents. */
  sectionalArea?: string
  motherRock?: string
  motherSoil?: string
  terrainLocation?: string
  /** Old and current land use: labels of the dictionary "土地利用类型". */
  useType?: string
  useTypeNow?: string
  /** Thickness in centimetres. */
  soilThickness?: string
  /** Sequence of the profile's horizons, such as "Aa-Ap-W-C". */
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
  /** Review: 0 not reviewed yet, 1 approved, 2 rejected. */
  reviewStatus?: number
  /** The last review. */
  sanpuReviewDTO?: { reviewOpinion?: string } | null
}

export interface PointPhoto {
  image: string
  /** Compass heading of the phone, in degrees; null if unknown. */
  degree: number | null
  /** Name of the compass direction. */
  orientation: string
  /** Position of the phone when the photo was taken or selected, WGS-84; missing if unknown. */
  imagesJd?: number
  imagesWd?: number
}

/** An entry of the soil classification tree. */
export interface SoilNode {
  name: string
  children?: SoilNode[] | null
  /** Only for a soil series. */
  description?: string | null
}

interface PointList {
  rows?: SamplePoint[]
  total?: number
  /** 0: the user may approve points; 1: also reject them, even approved ones. */
  role?: number
  /** 206: the user doesn't take part in the census. */
  code?: number
}

interface PointFilters extends Partial<Page> {
  pointName: string
  pointType: string
  regionCode: string
  isChecked: string
  reviewStatus: string
}

/** `reviewOpinion`: reason for a rejection. `signature`: the approver's signature as a data URL. */
type Review =
  | { checkId: string; reviewStatus: 1; signature: string }
  | { checkId: string; reviewStatus: 2; reviewOpinion: string }

/** Returns the code of the region where the user works for the census. */
export const getCensusRegion = get<string | null>('/zzhc/api/sanpuCheck/getMyArea')
export const getSamplePoints = get<PointList | null, PointFilters>('/zzhc/api/sanpuCheck/list')
export const getSamplePoint = getById<SamplePoint | null>('/zzhc/api/sanpuCheck/')
export const addSamplePoint = post<unknown, SamplePoint>('/zzhc/api/sanpuCheck')
/** Saves the survey of an existing point. */
export const saveSoilSurvey = post<unknown, SamplePoint>('/zzhc/api/sanpuCheck/examine')
export const reviewSamplePoint = post<unknown, Review>('/zzhc/api/sanpuReview/audit')
/** Returns the user's last signature as a data URL. */
export const getLastSignature = get<string | null>('/zzhc/api/sanpuSignature')
export const getSoilTree = get<SoilNode[] | null>('/zzhc/api/sanpuLandType/treeList')
