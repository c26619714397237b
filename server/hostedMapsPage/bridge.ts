import type { MapCommand, MapMessage } from '@/components/place/map/hosted/hostedMapCalls'

/** The functions that the app around this page may call. */
export function answerApp(functions: Record<string, (...args: never[]) => unknown>) {
  addEventListener('message', ({ source, data }: MessageEvent<Partial<MapCommand> | null>) => {
    if (source !== parent || !data?.call || !Object.hasOwn(functions, data.call)) return
    functions[data.call]!(...((data.args ?? []) as never[]))
  })
}

/** To whatever app shows this page: the data is made up. */
export const tellApp = (type: string, data: unknown) =>
  parent.postMessage({ type, data } satisfies MapMessage, '*')

/** Asks the platform for a list; nothing when none comes. */
export const askList = async <Row>(path: string): Promise<Row[] | undefined> => {
  try {
    const rows: unknown = await (await fetch(path)).json()
    return Array.isArray(rows) ? (rows as Row[]) : undefined
  } catch {
    return undefined
  }
}
