import type { FieldRule } from 'vant'
import { phonePattern } from '@/utils/phoneNumber'
import type { SnapshotForm } from './snapshotDraft'

/**
 * Whether a contact is required, as for food and accommodation. Other kinds may leave name and phone both empty, but
 * not just one of them.
 */
export const isContactRequired = ({ clapType }: SnapshotForm) => clapType === '乡村食宿'

export function contactRules(form: SnapshotForm): Record<'linkman' | 'contact', FieldRule[]> {
  const neededWith = (other: 'linkman' | 'contact', message: string): FieldRule => ({
    validator: (text: string) => !!text || !(form[other] || isContactRequired(form)),
    message,
    trigger: 'onSubmit',
  })
  return {
    linkman: [neededWith('contact', '请填写联系人')],
    contact: [
      {
        validator: (text: string) => !text || phonePattern.test(text),
        message: '联系电话格式不正确',
        trigger: 'onBlur',
      },
      neededWith('linkman', '请填写联系电话'),
    ],
  }
}
