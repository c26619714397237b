import dayjs from 'dayjs'

// Records have times in the platform's time zone, whatever the machine's own.
process.env.TZ = 'Asia/Shanghai'

/** How far this server's clock is ahead of the machine's, in ms, so that tests needn't wait. */
let ahead = 0
let standsAt: number | undefined

interface Task {
  due: number
  run: () => void
}

const tasks = new Set<Task>()
let alarm: NodeJS.Timeout | undefined
/** Limit of `setTimeout`, in ms: a longer timeout would end at once. */
const longestTimeout = 2 ** 31 - 1

const time = () => (standsAt ?? Date.now()) + ahead

export const now = () => dayjs(time())

/** Formats a time as in the records. */
export const stamp = (moment = now()) => moment.format('YYYY-MM-DD HH:mm:ss')

/** Runs a function after some seconds. The returned function cancels it. */
export function later(seconds: number, run: () => void) {
  const task = { due: time() + seconds * 1000, run }
  tasks.add(task)
  setAlarm()
  return () => void tasks.delete(task)
}

const nextTask = () => [...tasks].sort((a, b) => a.due - b.due)[0]

function setAlarm() {
  clearTimeout(alarm)
  if (standsAt) return
  const next = nextTask()
  if (next) alarm = setTimeout(runDue, Math.min(next.due - time(), longestTimeout)).unref()
}

function runDue() {
  for (let next = nextTask(); next && next.due <= time(); next = nextTask()) {
    tasks.delete(next)
    next.run()
  }
  setAlarm()
}

/** Stops the clock: only `passTime` moves it from now on, so that nothing happens too early on a slow machine. */
export function stopTime() {
  standsAt = Date.now()
  clearTimeout(alarm)
}

/** Moves the clock forward. Tasks that become due run in order, each at its own time. */
export function passTime(seconds: number) {
  const end = time() + seconds * 1000
  for (let next = nextTask(); next && next.due <= end; next = nextTask()) {
    ahead += Math.max(0, next.due - time())
    runDue()
  }
  ahead += Math.max(0, end - time())
  setAlarm()
}
