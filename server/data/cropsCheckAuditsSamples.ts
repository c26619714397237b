import dayjs from 'dayjs'
import { people } from '../core/people'
import { checkTasks } from './cropsCheckTasks'
import { getRegionPath, type Region, regionsIn } from './regionsSamples'
import { createSampleId } from './samples'

interface CheckAudit {
  id: string
  taskId: string
  regionCode: string
  regionName: string
  /** 1: submitted, 2: rejected. */
  status: 1 | 2
  /** Checked area in mu by planting type, as JSON text. */
  checkColumn: string
  examineUserName: string
  examineUserPhone: string
  examineTime: string
  rejectReason: string
}

/** Newest first. */
export const audits: CheckAudit[] = []

const keyOf = (taskId: string, { code }: Region) => `${taskId} ${code}`
const submittedKeys = new Set<string>()

export function recordAudit(
  taskId: string,
  region: Region,
  {
    time = dayjs(),
    ...audit
  }: Pick<CheckAudit, 'status' | 'checkColumn'> &
    Partial<CheckAudit> & { person: (typeof people)[number]; time?: dayjs.Dayjs },
) {
  const { person, ...rest } = audit
  if (audit.status === 1) submittedKeys.add(keyOf(taskId, region))
  else submittedKeys.delete(keyOf(taskId, region))
  audits.unshift({
    id: createSampleId('cropsCheckAudit', audits.length),
    taskId,
    regionCode: region.code,
    regionName: region.name,
    examineUserName: person.realName,
    examineUserPhone: person.phone,
    examineTime: time.format('YYYY-MM-DD HH:mm:ss'),
    rejectReason: '',
    ...rest,
  })
}

export const isSubmitted = (taskId: string, region: Region) =>
  submittedKeys.has(keyOf(taskId, region))

/** Whether a village is read-only because it, or a region that contains it, was submitted. */
export const isLocked = (taskId: string, village: Region) =>
  getRegionPath(village.code).some((region) => isSubmitted(taskId, region))

const [, , , , , , checker, supervisor] = people
const rejectionReasons = [
  '照片看不清作物，请重新拍摄后提交。',
  '3组有两块地的面积与上年相差过大，请到现场复核并在备注里说明原因。',
]

/** Adds earlier reviews of four villages in the first task. Each was rejected at least once and submitted again. */
function addEarlierReviews() {
  const [task] = checkTasks
  const villages = regionsIn(task!.allocations[1]!.regions[0]).slice(4)
  let reviewTime = dayjs().subtract(14, 'day')
  for (const [index, village] of villages.entries()) {
    for (let reviewIndex = 0; reviewIndex < 2 + index; reviewIndex++) {
      reviewTime = reviewTime.add(17, 'hour')
      const isRejected = reviewIndex < 1 + index && reviewIndex % 2 === 0
      const checkColumn = JSON.stringify({
        早稻: 412.35 + 9.5 * reviewIndex,
        玉米: 36.2,
        蔬菜: 18.07,
      })
      recordAudit(task!.taskId, village, {
        status: isRejected ? 2 : 1,
        checkColumn,
        person: isRejected ? supervisor! : checker!,
        rejectReason: isRejected ? rejectionReasons[index % rejectionReasons.length] : '',
        time: reviewTime,
      })
    }
  }
}
addEarlierReviews()
