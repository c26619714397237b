/** Sample data for three pages that preview a future kind of task. They send no requests. */

export const sampleTasks = ['photos/paddy-task.jpg', '', '', ''].map((FM) => ({
  rwmc: '任务',
  fbsj: '2024-11-23 10:08:14',
  LXText: '任务类型',
  /** Path of the cover picture; if it is empty, the card shows a default picture. */
  FM,
}))

/** Id of the task whose map opens after a tap on "提交". */
export const mapTaskId = '1856452634000000000'

interface Overview {
  xzqmc: string
  /** Index in `phaseLabels`. */
  type: number
  total: number
  ysb: number
  wsb: number
  dsh?: number
  wtg?: number
  dqr?: number
  yqr?: number
}

export const overview: Overview = { xzqmc: '枫坪村', type: 1, total: 100, ysb: 100, wsb: 100 }

export const phaseLabels = ['未开始', '摸底中', '摸底中', '摸底中', '公示中', '签合同', '签合同']

interface Household {
  CBFMC: string
  CYSL: string
  CBFZJHM: string
  /** Index in `progressLabels`. */
  YWJD: number
  /** Time of the report, and the reason if it was rejected. */
  SBSJ?: string
  BHYY?: string
}

export const households: Household[] = Array.from({ length: 3 }, () => ({
  CBFMC: '周禾生',
  CYSL: '2',
  CBFZJHM: '43010419700101001',
  YWJD: 0,
}))

export const progressLabels = [
  '未提交',
  '已上报-待审核',
  '已上报-审核通过',
  '已上报-审核未通过',
  '已公示-公示中',
  '已公示-公示完成',
  '已公示-签合同',
  '合同已签订',
]

export const coinRecords = Array.from({ length: 8 }, () => ({
  day: '01.01',
  text: '完成任务',
  order: '1856452634000000657',
  amount: '-657',
}))
