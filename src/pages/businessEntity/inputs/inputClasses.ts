import { getFarmInputClasses, type InputClass } from '@/api/farm/farmInputCalls'
import type { DictItem } from '@/api/platform/dictionary'

const asEntry = ({ id, name, children }: InputClass): DictItem => ({
  id,
  dictCode: id,
  label: name,
  children: children?.map(asEntry),
})

/** The classes of farm inputs, in the shape of a dictionary: what chooses a product class reads both. */
export async function getInputClasses() {
  const reply = await getFarmInputClasses({ flag: 0 })
  return { ...reply, data: (reply.data ?? []).map(asEntry) }
}
