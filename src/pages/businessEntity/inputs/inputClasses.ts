import { getFarmInputClasses, type InputClass } from '@/api/farm/farmInputCalls'
import type { DictItem } from '@/api/platform/dictionary'

const toDictItem = ({ id, name, children }: InputClass): DictItem => ({
  id,
  dictCode: id,
  label: name,
  children: children?.map(toDictItem),
})

/** Loads the classes of farm inputs, converted to dictionary entries, which the class picker requires. */
export async function getInputClasses() {
  const reply = await getFarmInputClasses({ flag: 0 })
  return { ...reply, data: (reply.data ?? []).map(toDictItem) }
}
