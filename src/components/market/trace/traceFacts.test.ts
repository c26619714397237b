import { expect, test } from 'vitest'
import type { Detection } from '@/api/farm/traceCalls'
import { factsOf, getCertificateTags, getClassLetters, placeOfPlot } from './traceFacts'

const createPaper = (particulars: Partial<Detection>) =>
  ({ number: '', ...particulars }) as Detection

test.each([
  [{ classify1: '蔬菜', classify2: '白菜' }, '白菜'],
  [{ classify1: '蔬菜', classify2: '' }, '蔬菜'],
  [{ classify1: '果品', classify2: '桃' }, '桃'],
  [{}, ''],
])('shortens the product class %o to "%s"', (names, letters) =>
  expect(getClassLetters(names)).toBe(letters),
)

test('certificates and test reports show different fields, and only certificates get a tag', () => {
  const greenCertificate = createPaper({
    type: 1,
    approveTime: '2026-03-05 00:00:00',
    validTime: '2029-03-05',
  })
  const report = createPaper({
    type: 3,
    approveTime: '2026-04-01 00:00:00',
    detectionGroup: '质检中心',
  })
  expect(factsOf(greenCertificate)).toEqual([
    ['证书编号:', '-'],
    ['批准日期:', '2026-03-05'],
    ['有效期:', '2029-03-05'],
  ])
  expect(factsOf(report)).toEqual([
    ['检测机构:', '质检中心'],
    ['报告编号:', ''],
    ['颁发日期:', '2026-04-01'],
  ])
  expect(getCertificateTags([report, greenCertificate]).map(({ text }) => text)).toEqual([
    '绿色认证',
  ])
})

test('returns a plot’s stored coordinates, else a corner of its outline, else undefined', () => {
  const outline = { type: 'Polygon', coordinates: [[[113, 28.1]]] }
  const kjwz = JSON.stringify({ features: [{ geometry: outline }] })
  const plot = { zymc: '大田', address: '青禾溪村', jd: '', wd: '', kjwz: '' }
  expect(placeOfPlot({ ...plot, jd: '113.2', wd: '28.3', kjwz })).toEqual({ lon: 113.2, lat: 28.3 })
  expect(placeOfPlot({ ...plot, kjwz })?.lon).toBeCloseTo(113.005, 2)
  expect(placeOfPlot(plot)).toBeUndefined()
})
