/*
 * Tests the validation of a project draft, the selection of the fields to send and the texts that
 * show what is complete. The tests vary `completeDraft`, which fills in all the required fields
 * and has the nature "0".
 */
import { expect, test } from 'vitest'
import { getStateTexts, getValidationErrors, projectOf } from './returneeProjectDraft'

const completeDraft = {
  username: '田小满',
  sex: '女',
  birthday: '1988-05-20',
  phone: '+8613800000001',
  project_name: 'nongyefuwu,nongyefuwu01',
  amount: '12',
  start_time: '2027-01-01',
  nature: '0',
  projectIntroduce: '代耕代收',
  xzqh: '43010800600600',
}

test('requires ten fields and validates the name and the phone number', () => {
  // The format checks skip an empty name or phone number, so an empty draft yields just one error
  // for each required field.
  expect(Object.keys(getValidationErrors({}))).toHaveLength(10)
  expect(getValidationErrors(completeDraft)).toEqual({})
  // The name has one character instead of at least two, and the phone number has 2 as its second
  // digit, where 3 to 9 are allowed.
  expect(getValidationErrors({ ...completeDraft, username: '田', phone: '12800000001' })).toEqual({
    username: '姓名长度在2到4个字符',
    phone: '手机号不合法',
  })
})

test('sends the business licence for the expansion of a business, but not for a new one', () => {
  const licence = { shxydm: '91430108MA4L16JQ9Y', businessLicense: 'licence.jpg' }
  expect(projectOf({ ...completeDraft, ...licence })).not.toHaveProperty('shxydm')
  expect(projectOf({ ...completeDraft, ...licence })).not.toHaveProperty('businessLicenseState')
  const expansionDraft = { ...completeDraft, nature: '1' }
  expect(projectOf({ ...expansionDraft, ...licence })).toMatchObject({
    ...licence,
    businessLicenseState: '已上传',
  })
  // Missing licence fields are sent as empty texts, not as undefined.
  expect(projectOf(expansionDraft)).toMatchObject({ shxydm: '', businessLicenseState: '' })
})

test('shows the identity card as uploaded only if its number and both photos are there', () => {
  expect(getStateTexts({ identification: '1', front: 'a' }).idCardState).toBe('')
  expect(getStateTexts({ identification: '1', front: 'a', opposite: 'b' }).idCardState).toBe(
    '已上传',
  )
})
