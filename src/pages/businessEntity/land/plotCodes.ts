import type { LandRecord } from '@/api/people/entityRegisterCalls'
import type { DictItem } from '@/api/platform/dictionary'

/** Members of a plot with a label and with its code, and the dictionary that contains both. */
const codedLabels = [
  { label: 'landType', code: 'landTypeCode', dictionary: '土地类型' },
  { label: 'certificateType', code: 'certificateTypeCode', dictionary: '权证类型' },
  { label: 'zyxz', code: 'zyxzCode', dictionary: '资源性质' },
  { label: 'zyly', code: 'zylyCode', dictionary: '资源来源' },
  { label: 'tdyt', code: 'tdytCode', dictionary: '经营主体土地用途' },
] as const

type PlotDictionary = (typeof codedLabels)[number]['dictionary']
export const plotDictionaries = codedLabels.map(({ dictionary }) => dictionary)

/**
 * Returns the codes of the labels that differ from the stored ones; empty for a label that isn't in its dictionary. Only
 * records from the plot form have codes.
 */
export const getChangedCodes = (
  storedLand: Partial<LandRecord>,
  land: Partial<LandRecord>,
  dictionaries: Record<PlotDictionary, Pick<DictItem, 'label' | 'dictCode'>[]>,
) =>
  Object.fromEntries(
    codedLabels
      .filter(
        ({ label, code }) => storedLand[code] !== undefined && land[label] !== storedLand[label],
      )
      .map(({ label, code, dictionary }) => {
        // The land form stores a code in `zyxz`.
        const entry = dictionaries[dictionary].find((item) =>
          [item.label, item.dictCode].includes(land[label] ?? ''),
        )
        return [code, entry?.dictCode ?? '']
      }),
  ) as Partial<LandRecord>
