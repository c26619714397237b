import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import type { CropCheckPlot } from '@/api/survey/cropsCheckCalls'
import { getCheckError, usePlotCheck } from './usePlotCheck'

function createDraft(plots: CropCheckPlot[], isSupervisor = false) {
  let draft!: ReturnType<typeof usePlotCheck>
  mount({
    setup() {
      draft = usePlotCheck(plots, { isSupervisor })
      return () => null
    },
  })
  return draft
}
const place = { longitude: 112.9, latitude: 28.1, direction: 0, time: Date.now() } as const

const plot: CropCheckPlot = {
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
  const draft = createDraft([plot])
  draft.photos.tiles[0]!.remove()
  expect(draft.createPlotCheck('task', place)).toMatchObject({
    dkbms: ['1'],
    images: ['b.jpg', 'c.jpg'],
    degree: ',337.5',
    orientation: '北,北',
    cbr: '周禾生',
  })
  for (const tile of [...draft.photos.tiles]) tile.remove()
  expect(draft.createPlotCheck('task', place)).toMatchObject({
    images: [],
    degree: '',
    orientation: '',
  })
})

test('a read-only selection shows what is stored for its plots, not the empty form', () => {
  const draft = createDraft([plot, { dkbm: '2' }, { ...plot, dkbm: '3', type2: '玉米' }])
  expect(draft.getStoredText('type2', '未核查')).toBe('早稻、未核查、玉米')
})

test("only a supervisor's check changes the supervisor's position", () => {
  expect(createDraft([plot]).createPlotCheck('task', place)).toMatchObject({
    jd: 112.9,
    jd_dc: 1,
    wd_dc: 2,
  })
  expect(createDraft([plot], true).createPlotCheck('task', place)).toMatchObject({
    jd_dc: 112.9,
    wd_dc: 28.1,
  })
})

test('without a position of the phone, a new check keeps the previous check’s position', () => {
  const unknownPlace = { longitude: '', latitude: '', direction: '' } as const
  const getPosition = (checkedPlot: CropCheckPlot) => {
    const draft = createDraft([checkedPlot])
    const { jd, wd, jd_dc, wd_dc } = draft.createPlotCheck('task', unknownPlace)
    return [draft.havePositions(), jd, wd, jd_dc, wd_dc]
  }
  expect(getPosition({ ...plot, jd: 112, wd: 28 })).toEqual([true, 112, 28, 1, 2])
  expect(getPosition({ dkbm: '2', jd: 111, wd: 27 })).toEqual([false, '', '', '', ''])
})

test('a check of several plots sends only what the user has entered, and shows each plot with its own values on the map', () => {
  const otherPlot = { dkbm: '2', comments: '沟边', cbr: '林长青' }
  const draft = createDraft([plot, otherPlot])
  expect(getCheckError(draft, { isSupervisor: false }, {})).toBe('校验失败')
  draft.findings.type2 = '玉米'
  expect(getCheckError(draft, { isSupervisor: false }, {})).toBeUndefined()
  const check = draft.createPlotCheck('task', place)
  expect(check).toEqual({ taskId: 'task', dkbms: ['1', '2'], type2: '玉米', jd: 112.9, wd: 28.1 })
  expect(JSON.parse(draft.serializePlots(check))).toMatchObject([
    { dkbm: '1', type2: '玉米', cbr: '周禾生', images: ['a.jpg', 'b.jpg', 'c.jpg'] },
    { ...otherPlot, type2: '玉米', images: [] },
  ])
})

test('replaces outdated values with the stored ones, but keeps what the user has entered', () => {
  const draft = createDraft([plot])
  draft.findings.comments = '沟边'
  draft.photos.tiles[0]!.remove()
  const newPlot = {
    ...plot,
    type2: '玉米',
    comments: '已收割',
    images: ['a.jpg', 'b.jpg', 'c.jpg', 'd.jpg'],
  }
  draft.updatePlot(newPlot)
  const images = ['b.jpg', 'c.jpg', 'd.jpg']
  expect(draft.createPlotCheck('task', place)).toMatchObject({
    type2: '玉米',
    comments: '沟边',
    images,
  })
})

test('names the texts that a check of several plots would replace', () => {
  const batch = createDraft([plot, { dkbm: '2' }])
  batch.findings.type2 = '早稻'
  expect(batch.getReplacedFindings()).toEqual([])
  batch.findings.type2 = '玉米'
  expect(batch.getReplacedFindings()).toEqual(['种植类型“早稻”'])
})

test.each([
  [false, '上传图片不能少于4张！'],
  [true, '督查图片不能少于4张！'],
])('reports too few photos (isSupervisor: %s)', (isSupervisor, message) => {
  expect(getCheckError(createDraft([plot]), { isSupervisor }, { limitImages: 4 })).toBe(message)
})
