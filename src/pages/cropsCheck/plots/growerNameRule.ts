import type { FieldRule } from 'vant'

/** Told while the name is typed. */
export const growerRule: FieldRule = {
  validator: (name: string) => name.length <= 18,
  message: '不多于18个字',
  trigger: 'onChange',
}
