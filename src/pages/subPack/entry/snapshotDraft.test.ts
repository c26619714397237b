import { expect, test } from 'vitest'
import type { SnapshotDraft } from '@/api/village/snapshotCalls'
import { createContactRules } from './snapshotContactRules'
import { changeKind, clearUnusedFields, createForm } from './snapshotDraft'

/** Values for all fields that only some kinds of snapshots have. */
const allExtraFields = {
  experienceFeelings: '好看',
  feelingPictures: ['/a.jpg'],
  ruralExperienceType: '农家乐',
  sellMethod: '物流配送',
  productCount: '3',
  productPrice: '68',
  productUnit: '元/箱',
  marketStartTime: '2026-01-01 08:00:00',
  marketEndTime: '2026-01-01 12:00:00',
  riverLength: '周水生',
  forestLength: '林长青',
}

test.each([
  ['旅游景点', ['experienceFeelings', 'feelingPictures']],
  ['乡村体验', ['experienceFeelings', 'feelingPictures', 'ruralExperienceType']],
  ['佛教', ['experienceFeelings', 'feelingPictures']],
  ['地方特产', ['sellMethod', 'productCount', 'productPrice', 'productUnit']],
  ['集市作坊', ['marketStartTime', 'marketEndTime']],
  ['学校', []],
  ['森林草原', ['riverLength', 'forestLength']],
  ['水库湖河', ['riverLength']],
  ['乡村民宿', ['productPrice']],
])('clears the fields that don’t apply to a snapshot of kind %s', (kind, expectedFields) => {
  const form = createForm()
  changeKind(form, kind)
  const draft = clearUnusedFields({ ...form, ...allExtraFields, file: [] } as SnapshotDraft)
  const filledFields = Object.keys(allExtraFields).filter(
    (field) => draft[field as keyof typeof allExtraFields]?.length,
  )
  expect(filledFields).toEqual(expectedFields)
  expect(Array.isArray(draft.feelingPictures)).toBe(true)
})

test('changing the kind to a homestay clears the price "面议", and an unknown kind keeps the previous group', () => {
  const form = { ...createForm(), productPrice: '面议' }
  changeKind(form, '主要农产品')
  expect(form.productPrice).toBe('面议')
  changeKind(form, '乡村民宿')
  expect(form.productPrice).toBe('')
  changeKind(form, '编辑随手拍')
  expect(form.clapType).toBe('乡村食宿')
})

test.each([
  ['学校', '', '', []],
  ['学校', '周水生', '', ['请填写联系电话']],
  ['学校', '', '13800000001', ['请填写联系人']],
  ['学校', '周水生', '12800000001', ['联系电话格式不正确']],
  ['学校', '周水生', '0731-8888888', []],
  ['学校', '周水生', '400-812-3456', []],
  ['乡村民宿', '', '', ['请填写联系人', '请填写联系电话']],
])(
  'for kind %s, validates contact name "%s" and phone "%s"',
  (kind, linkman, contact, messages) => {
    const form = { ...createForm(), linkman, contact }
    changeKind(form, kind)
    const rules = createContactRules(form)
    const errorMessages = (['linkman', 'contact'] as const).flatMap((field) =>
      rules[field]
        .filter((rule) => !rule.validator!(form[field], rule))
        .map(({ message }) => message),
    )
    expect(errorMessages).toEqual(messages)
  },
)
