import { call } from '../client/call'
import type { ApiReply } from '../client/request'
import { shareRequest } from '../client/shareRequest'

/** One entry of a server dictionary. */
export interface DictItem {
  /** For some dictionaries, such as "经营主体类型" and "品种", records store this id. */
  id: string
  /** For most other dictionaries, records store this code; for a few, the label. */
  dictCode: string
  label: string
  /** A colour, an icon or a unit group: its meaning depends on the dictionary. */
  dictDesc?: string
  /** Second code, which the village pages use for units and trading varieties. */
  value?: string
  parentId?: string
  children?: DictItem[]
}

/** Converts numbers to strings and drops `children` that are null. */
function normaliseEntries<Entry extends { children?: Entry[] }>(entries?: Entry[] | null): Entry[] {
  return (entries ?? []).map(({ children, ...entry }) => {
    const fields = Object.entries(entry).map(([name, value]) => [
      name,
      typeof value === 'number' ? String(value) : value,
    ])
    if (children) fields.push(['children', normaliseEntries(children)])
    return Object.fromEntries(fields) as Entry
  })
}

/** Finds the entry with the `dictCode` that a record stores as a string or a number. */
export const findDictItem = (
  entries: DictItem[] | null | undefined,
  code: string | number | null | undefined,
) => entries?.find(({ dictCode }) => dictCode === String(code ?? ''))

/** Returns the first-level entries of the dictionary with this Chinese name; an empty list if the server refuses. */
export const getDictionary = (name: string): Promise<ApiReply<DictItem[]>> =>
  shareRequest(`dictionary ${name}`, async () => {
    const path = '/base/api/sys/dict/treeList'
    const reply = await call<DictItem[] | null | undefined>(path, { dictType: name }, 'get')
    return { ...reply, data: normaliseEntries(reply.data) }
  })

/** Returns several dictionaries, keyed by name. If the server refuses one of them, returns its error code. */
export async function getDictionaries<Name extends string>(
  names: readonly Name[],
): Promise<ApiReply<Record<Name, DictItem[]>>> {
  const replies = await Promise.all(names.map(getDictionary))
  const data = Object.fromEntries(names.map((name, index) => [name, replies[index]!.data]))
  const refusal = replies.find(({ code }) => code !== 200)
  return { code: 200, msg: '', ...refusal, data: data as Record<Name, DictItem[]> }
}

export interface DictNode {
  /** Label. */
  title: string
  dictCode: string
  children?: DictNode[]
}

export const getDictNodes = (name: string) =>
  call<DictNode[] | null>('/base/api/sys/dict/sysdictByTree', { dictType: name }, 'get')
