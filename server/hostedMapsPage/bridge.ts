import type { MapCommand, MapMessage } from '@/components/place/map/hosted/hostedMapCalls'

/** Registers the functions that the embedding app may call. */
export function registerAppFunctions(functions: Record<string, (...args: never[]) => unknown>) {
  addEventListener('message', ({ source, data }: MessageEvent<Partial<MapCommand> | null>) => {
    if (source !== parent || !data?.call || !Object.hasOwn(functions, data.call)) return
    functions[data.call]!(...((data.args ?? []) as never[]))
  })
}

/** Sends a message to the embedding app. Accepts any origin, because the data is fake. */
export const notifyApp = (type: string, data: unknown) =>
  parent.postMessage({ type, data } satisfies MapMessage, '*')

/** Requests a list; returns undefined if that fails. */
export const fetchList = async <Row>(path: string): Promise<Row[] | undefined> => {
  try {
    const rows: unknown = await (await fetch(path)).json()
    return Array.isArray(rows) ? (rows as Row[]) : undefined
  } catch {
    return undefined
  }
}
