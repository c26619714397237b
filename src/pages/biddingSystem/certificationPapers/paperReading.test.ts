import { expect, test } from 'vitest'
import { getPaperError, type OcrReply } from './paperReading'

const words_result = {
  姓名: { words: '田小满' },
  公民身份号码: { words: '430108198605211234' },
  单位名称: { words: '小满家庭农场' },
}
const goodReply = { code: 200, data: { words_result } }
const withData = (data: OcrReply['data']) => ({ code: 200, data: { words_result, ...data } })
const failedReply = { code: 500, data: null }

test.each<[string, 1 | 2 | 3, OcrReply, string | undefined]>([
  ['a portrait side', 2, withData({ idcard_number_type: 1 }), undefined],
  ['a portrait side after a server error', 2, failedReply, '上传失败'],
  [
    'an emblem side in place of the portrait side',
    2,
    withData({ idcard_number_type: 0 }),
    '请您上传身份证人像面',
  ],
  ['another photo in place of the portrait side', 2, goodReply, '请您上传身份证人像面'],
  [
    'an illegible portrait side',
    2,
    withData({ idcard_number_type: 1, words_result: {} }),
    '未能识别，请重新上传',
  ],
  [
    'a portrait side whose number is covered',
    2,
    withData({
      idcard_number_type: 1,
      words_result: { ...words_result, 公民身份号码: { words: '' } },
    }),
    '未能识别，请重新上传',
  ],
  ['an emblem side', 3, goodReply, undefined],
  ['an expired card', 3, withData({ code: 206 }), '身份证已过期'],
  [
    'a portrait side in place of the emblem side',
    3,
    withData({ idcard_number_type: 1 }),
    '请您上传身份证国徽面',
  ],
  ['a licence', 1, withData({ direction: 0 }), undefined],
  [
    'a licence photographed sideways',
    1,
    withData({ direction: 1 }),
    '您上传的图片不是正确的营业执照，请重新上传',
  ],
  ['a licence after a server error', 1, failedReply, '您上传的图片识别失败，请重新上传'],
])('validates the OCR result of %s', (_, paperId, reply, errorText) => {
  expect(getPaperError(paperId, reply)).toBe(errorText)
})
