import type { PickerOption } from 'vant'

const units: Record<string, string | undefined> = { year: '年', month: '月', day: '日' }

/** The `formatter` of a date wheel: without their units three bare numbers are easily taken for each other. */
export const dateUnits = (column: string, option: PickerOption) => ({
  ...option,
  text: `${option.text}${units[column] ?? ''}`,
})
