import dayjs from 'dayjs'

// Times in records are in the platform's time zone, even if the machine is in another one.
process.env.TZ = 'Asia/Shanghai'

/** Time in ms by which `passTime` has moved the clock forward, so that tests needn't wait. */
let clockOffsetMs = 0
let stoppedAt: number | undefined

interface Task {
  dueTime: number
  run: () => void
}

const tasks = new Set<Task>()
let timer: NodeJS.Timeout | undefined
/** Limit of `setTimeout` in ms: a longer timeout would fire at once. */
const maxTimeoutMs = 2 ** 31 - 1

const getCurrentTime = () => (stoppedAt ?? Date.now()) + clockOffsetMs

export const now = () => dayjs(getCurrentTime())

/** Formats a time as most records store it. */
export const formatTime = (moment = now()) => moment.format('YYYY-MM-DD HH:mm:ss')

/** Runs a function after some seconds. The returned function cancels it. */
export function runLater(seconds: number, run: () => void) {
  const task = { dueTime: getCurrentTime() + seconds * 1000, run }
  tasks.add(task)
  scheduleNextTask()
  return () => void tasks.delete(task)
}

const getNextTask = () => [...tasks].sort((a, b) => a.dueTime - b.dueTime)[0]

function scheduleNextTask() {
  clearTimeout(timer)
  if (stoppedAt) return
  const next = getNextTask()
  if (next)
    timer = setTimeout(runDueTasks, Math.min(next.dueTime - getCurrentTime(), maxTimeoutMs)).unref()
}

function runDueTasks() {
  for (let next = getNextTask(); next && next.dueTime <= getCurrentTime(); next = getNextTask()) {
    tasks.delete(next)
    next.run()
  }
  scheduleNextTask()
}

/** Stops the clock: only `passTime` moves it from now on, so that nothing happens too early on a slow machine. */
export function stopTime() {
  stoppedAt = Date.now()
  clearTimeout(timer)
}

/** Moves the clock forward. Tasks that become due run in order, each at its own time. */
export function passTime(seconds: number) {
  const end = getCurrentTime() + seconds * 1000
  for (let next = getNextTask(); next && next.dueTime <= end; next = getNextTask()) {
    clockOffsetMs += Math.max(0, next.dueTime - getCurrentTime())
    runDueTasks()
  }
  clockOffsetMs += Math.max(0, end - getCurrentTime())
  scheduleNextTask()
}
