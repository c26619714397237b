import { people } from '../core/people'
import {
  getRegionPath,
  type Region,
  regionByCode,
  regionsIn,
  sampleVillage,
} from './regionsSamples'
import { createSampleId } from './samples'

export interface CheckTask {
  taskId: string
  taskName: string
  taskDescribe: string
  /** Planting types that a check may record, joined by ",". */
  checkFactor: string
  limits: {
    /** Minimum number of photos for a check. */
    limitImages: number
    /** Seconds between two reports of the checker's position. */
    frequency: number
    /** 1: a checker may not change plots that others have checked. */
    limitUpdate: 0 | 1
  }
  allocations: CheckAllocation[]
}

export interface CheckAllocation {
  id: string
  userId: string
  /** "1": supervisor, "0": checker. */
  role: '0' | '1'
  /** Maximum distance from the plot in metres; -1: read-only. */
  personLimitDistance: number
  /** Regions that the user is responsible for: the user sees their figures and submits them. */
  regions: Region[]
  /** Villages in which the user checks plots or reviews checks. If empty, these are all villages of `regions`. */
  villages: Region[]
}

const [, , , , , , checker, supervisor] = people
const town = getRegionPath(sampleVillage.code)[3]!
const county = getRegionPath(sampleVillage.code)[2]!
const otherTowns = regionsIn(county).filter(({ code }) => code !== town.code)
const villageByNumber = (number: number) =>
  regionByCode(town.code.slice(0, 9) + String(number).padStart(3, '0'))!

const defaultTypes = '早稻,中稻,再生稻,玉米,大豆,油菜,蔬菜,撂荒'
const defaultLimits = { limitImages: 2, frequency: 30, limitUpdate: 1 } as const

interface TaskInput {
  name: string
  describe: string
  types?: string
  limits?: CheckTask['limits']
  town: Region
  /** Villages that the checker has to check. If empty, this is the whole town. */
  villages: Region[]
  distance?: number
}

const taskInputs: TaskInput[] = [
  {
    name: '2026年早稻种植核查',
    describe: '逐块核对早稻实际种植情况，每块地至少拍两张照片',
    town,
    villages: [villageByNumber(3), villageByNumber(4), villageByNumber(2)],
  },
  {
    name: '油菜收获面积核查',
    describe: '核对油菜收获面积',
    types: '油菜,小麦,蔬菜,撂荒',
    limits: { limitImages: 0, frequency: 60, limitUpdate: 0 },
    town: otherTowns[0]!,
    villages: regionsIn(otherTowns[0]).slice(0, 1),
  },
  {
    name: '撂荒地排查',
    describe: '全乡排查撂荒一年以上的耕地，并记录复耕意愿',
    types: '撂荒,早稻,玉米',
    town: otherTowns[1]!,
    villages: [],
  },
  {
    name: '2025年晚稻种植核查（已结束）',
    describe: '核查已经结束，只能查看结果',
    town: otherTowns[2]!,
    villages: regionsIn(otherTowns[2]).slice(1, 3),
    distance: -1,
  },
  {
    name: '漪邑县2026年第一批高标准农田粮食种植情况抽样复核与整改回头看',
    describe: '对第一次核查中有争议的地块再次到现场确认，照片里要看得清作物和地界',
    town: otherTowns[3]!,
    villages: regionsIn(otherTowns[3]).slice(0, 6),
  },
]

function createAllocation(
  taskName: string,
  person: (typeof people)[number] | undefined,
  allocationFields: Omit<CheckAllocation, 'id' | 'userId'>,
): CheckAllocation {
  const id = createSampleId(`allocation ${taskName} ${allocationFields.role}`, 0)
  return { id, userId: person!.userId, ...allocationFields }
}

/** Check tasks. Each is allocated to a checker, for some villages or the whole town, and to the town's supervisor. */
export const checkTasks: CheckTask[] = taskInputs.map(
  ({ name, describe, types = defaultTypes, town, villages, distance = 500, ...rest }, index) => ({
    taskId: createSampleId('cropsCheckTask', index),
    taskName: name,
    taskDescribe: describe,
    checkFactor: types,
    limits: rest.limits ?? defaultLimits,
    allocations: [
      createAllocation(name, checker, {
        role: '0',
        personLimitDistance: distance,
        regions: villages.length ? villages : [town],
        villages,
      }),
      createAllocation(name, supervisor, {
        role: '1',
        personLimitDistance: distance,
        regions: [town],
        villages: regionsIn(town),
      }),
    ],
  }),
)

export const taskById = (id = '') => checkTasks.find(({ taskId }) => taskId === id)

export const allocationOf = (task: CheckTask | undefined, userId: string) =>
  task?.allocations.find((allocation) => allocation.userId === userId)
