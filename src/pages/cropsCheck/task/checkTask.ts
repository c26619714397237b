import type { TaskSettings } from '@/api/survey/cropsCheckCalls'

/** Query parameters with the task. Some pages call its id `id` and its name `title`. */
export interface TaskProps {
  id?: string
  taskId?: string
  title?: string
  taskName?: string
  typeList?: string
  limitDist?: string
  role?: string
  allocationId?: string
}

/** A task with the user's role and limits. Each page passes it on whole, with `toTaskQuery`. */
export interface CheckTask {
  id: string
  name: string | undefined
  /** The planting types that a check may record, joined by ",". */
  typeList: string | undefined
  /** Maximum distance in metres between checker and plot; "-1": read-only. */
  limitDist: string | number | undefined
  /** "1": supervisor. */
  role: string | number | undefined
  allocationId: string | undefined
}

/** Returns the task from a page's props. */
export const readTask = (props: TaskProps): CheckTask => ({
  id: props.id ?? props.taskId ?? '',
  name: props.title ?? props.taskName,
  typeList: props.typeList,
  limitDist: props.limitDist,
  role: props.role,
  allocationId: props.allocationId,
})

/** Returns the query parameters for any page of the task. */
export const toTaskQuery = (task: CheckTask): Record<keyof TaskProps, unknown> => ({
  id: task.id,
  taskId: task.id,
  title: task.name,
  taskName: task.name,
  typeList: task.typeList,
  limitDist: task.limitDist,
  role: task.role,
  allocationId: task.allocationId,
})

/** Converts the server's record of a task, or of a region that the user is responsible for. */
export const toCheckTask = (settings: TaskSettings): CheckTask => ({
  id: settings.taskId,
  name: settings.taskName,
  typeList: settings.checkFactor,
  limitDist: settings.personLimitDistance,
  role: settings.role,
  allocationId: settings.allocationId,
})
