import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import type { CheckPlot } from '@/api/survey/cropsCheckCalls'
import { getCheckError, serializePlots, usePlotCheck } from './usePlotCheck'

function draftOf(plots: CheckPlot[], supervises = false) {
  let draft!: ReturnType<typeof usePlotCheck>
  mount({
    setup() {
      draft = usePlotCheck(plots, { supervises })
      return () => null
    },
  })
  return draft
}
const here = { longitude: 112.9, latitude: 28.1, direction: 0, time: Date.now() } as const

const plot: CheckPlot = {
  dkbm: '1',
  type2: '早稻',
  cbr: '周禾生',
  images: '["a.jpg;","b.jpg;x","c.jpg"]',
  degree: '22.5,,337.5',
  images_dc: ['s.jpg'],
  degree_dc: '90',
  jd_dc: 1,
  wd_dc: 2,
}

test('removing a photo also removes its heading', () => {
  const draft = draftOf([plot])
  draft.photos.tiles[0]!.remove()
  expect(draft.check('task', here)).toMatchObject({
    dkbms: ['1'],
    images: ['b.jpg', 'c.jpg'],
    degree: ',337.5',
    orientation: '北,北',
    cbr: '周禾生',
  })
  for (const tile of [...draft.photos.tiles]) tile.remove()
  expect(draft.check('task', here)).toMatchObject({ images: [], degree: '', orientation: '' })
})

test("only a supervisor's check changes the supervisor's position", () => {
  expect(draftOf([plot]).check('task', here)).toMatchObject({ jd: 112.9, jd_dc: 1, wd_dc: 2 })
  expect(draftOf([plot], true).check('task', here)).toMatchObject({ jd_dc: 112.9, wd_dc: 28.1 })
})

test('a batch starts with empty fields, and the map receives each of its plots', () => {
  const draft = draftOf([plot, { ...plot, dkbm: '2' }])
  expect(getCheckError(draft, { supervises: false }, {})).toBe('校验失败')
  draft.findings.type2 = '玉米'
  expect(getCheckError(draft, { supervises: false }, {})).toBeUndefined()
  const check = draft.check('task', here)
  expect(check).toMatchObject({ dkbms: ['1', '2'], images: [], comments: '', cbr: '' })
  const mapPlots = JSON.parse(serializePlots(check)) as CheckPlot[]
  expect(mapPlots.map(({ dkbm, type2 }) => [dkbm, type2])).toEqual([
    ['1', '玉米'],
    ['2', '玉米'],
  ])
})

test.each([
  [false, '上传图片不能少于4张！'],
  [true, '督查图片不能少于4张！'],
])('reports too few photos (supervisor: %s)', (supervises, message) => {
  expect(getCheckError(draftOf([plot]), { supervises }, { limitImages: 4 })).toBe(message)
})
