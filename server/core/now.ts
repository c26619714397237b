import dayjs from 'dayjs'

// Records tell their times in the platform's zone, wherever this machine stands.
process.env.TZ = 'Asia/Shanghai'

/** How far this server's time is ahead of the machine's, in ms: who tries something out need not wait for it. */
let ahead = 0
let standsAt: number | undefined

interface Task {
  due: number
  run: () => void
}

const tasks = new Set<Task>()
let alarm: NodeJS.Timeout | undefined
/** A longer time-out would end at once. */
const longestTimeout = 2 ** 31 - 1

const time = () => (standsAt ?? Date.now()) + ahead

export const now = () => dayjs(time())

/** A time as records hold it. */
export const stamp = (moment = now()) => moment.format('YYYY-MM-DD HH:mm:ss')

/** Does something after some seconds; the answer calls it off. */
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

/** From now on only `passTime` moves the time: however slow a machine is, nothing happens too early. */
export function stopTime() {
  standsAt = Date.now()
  clearTimeout(alarm)
}

/** Moves the time on. What falls due meanwhile happens in its turn, at its own time. */
export function passTime(seconds: number) {
  const end = time() + seconds * 1000
  for (let next = nextTask(); next && next.due <= end; next = nextTask()) {
    ahead += Math.max(0, next.due - time())
    runDue()
  }
  ahead += Math.max(0, end - time())
  setAlarm()
}
