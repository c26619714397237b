/*
 * Checks the certification flag and both banner texts for a missing profile, an incomplete one and
 * several `shzt` codes.
 */
import { expect, test } from 'vitest'
import { getCertificationBanner } from './certificationBanner'

// An empty `businessId` outweighs `shzt` "1", and the unknown code "3" falls back to the texts for
// no certification.
test.each([
  [undefined, false, '暂未认证', '请完成'],
  [{ businessId: '', shzt: '1' }, false, '暂未认证', '请完成'],
  [{ businessId: '7', shzt: '' }, false, '暂未认证', '请完成'],
  [{ businessId: '7', shzt: '0' }, false, '待审核', '请等待'],
  [{ businessId: '7', shzt: '1' }, true, '审核通过', '请完成'],
  [{ businessId: '7', shzt: '2' }, false, '审核不通过', '请完成'],
  [{ businessId: '7', shzt: '3' }, false, '暂未认证', '请完成'],
])(
  'for the profile %j, `isCertified` is %s, and the banner’s texts are "%s" and "%s"',
  (profile, isCertified, text, advice) => {
    expect(getCertificationBanner(profile)).toMatchObject({ isCertified, text, advice })
  },
)
