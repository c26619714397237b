import type { FieldRule } from 'vant'
import { phonePattern } from '@/utils/phoneNumber'
import type { SnapshotForm } from './snapshotDraft'

/**
 * Whether the contact's name and phone number are required: only for food and accommodation. Snapshots of other groups
 * may leave both empty, but not just one of them.
 */
export const isContactRequired = ({ clapType }: SnapshotForm) => clapType === '乡村食宿'

export function createContactRules(form: SnapshotForm): Record<'linkman' | 'contact', FieldRule[]> {
  const createRequiredWithRule = (other: 'linkman' | 'contact', message: string): FieldRule => ({
    validator: (text: string) => !!text || !(form[other] || isContactRequired(form)),
    message,
    trigger: 'onSubmit',
  })
  return {
    linkman: [createRequiredWithRule('contact', '请填写联系人')],
    contact: [
      {
        validator: (text: string) => !text || phonePattern.test(text),
        message: '联系电话格式不正确',
        trigger: 'onBlur',
      },
      createRequiredWithRule('linkman', '请填写联系电话'),
    ],
  }
}
