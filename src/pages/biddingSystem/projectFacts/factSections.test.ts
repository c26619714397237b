import { expect, test } from 'vitest'
import type { StringOrNumber } from '@/api/client/recordTypes'
import type { DictItem } from '@/api/platform/dictionary'
import { createBiddingSections, createDealSections, formatWan } from './biddingFacts'
import {
  type DictionaryEntries,
  type DictionaryName,
  dictionaryNames,
  type Section,
} from './factSections'
import { createPlaceSections } from './placeFacts'
import { createProjectSections } from './projectFacts'

const createEntries = (name: DictionaryName): DictItem[] =>
  ['甲', '乙'].map((label, index) => ({
    id: `${name}${index}`,
    dictCode: String(index + 1),
    label: name + label,
  }))
const dictionaries = Object.fromEntries(
  dictionaryNames.map((name) => [name, createEntries(name)]),
) as DictionaryEntries
const createProject = (fields: Record<string, StringOrNumber | undefined>) => ({
  id: '1',
  xmid: 'T1',
  xmmc: '水田',
  ...fields,
})
const findText = (sections: Section[], label: string) =>
  sections.flatMap(({ lines }) => lines).find((line) => line.label === label)?.text

test.each([
  [1, '土地类型', ['转让方信息', '项目基本信息'], 10],
  [2, '林种', ['转让方信息', '项目基本信息'], 18],
  [3, '建筑面积', ['转让方信息', '项目基本信息'], 16],
  [4, '资产编号', ['转让方信息', '项目基本信息'], 17],
  [8, '组织形式', ['项目基本信息'], 10],
])('a project of kind %d shows its %s', (jtcqlx, label, titles, count) => {
  const sections = createProjectSections(createProject({ jtcqlx }), dictionaries)
  expect(sections.map(({ title }) => title)).toEqual(titles)
  expect(sections.at(-1)?.lines).toHaveLength(count)
  expect(findText(sections, label)).toBe('-')
})

test('shows labels for codes that arrive as strings or numbers', () => {
  const sections = createProjectSections(
    createProject({
      jtcqlx: '2',
      bdlx: 2,
      qzlx: '林权项目权证类型0',
      sfcf: '2',
      zmj: 3,
      zmjUnitText: '亩',
    }),
    dictionaries,
  )
  expect(findText(sections, '标的类型')).toBe('林权标的类型乙')
  expect(findText(sections, '权证类型')).toBe('林权项目权证类型甲')
  expect(findText(sections, '林地面积')).toBe('3亩')
  expect(findText(sections, '标的是否存在出租、抵押、查封等情况')).toBe('是')
  expect(findText(sections, '介绍说明')).toBe('-')
})

test('needs only the dictionaries for the codes of the project, and shows "…" until they have loaded', () => {
  const project = createProject({ jtcqlx: 1, gsjl: 1, gtjl: 2, yjz: 1, lqLz: 1 })
  const placeSections = createPlaceSections(project, {})
  expect(placeSections.map(({ missingDictionaries }) => missingDictionaries)).toEqual([
    ['交通信息'],
    ['有机质'],
  ])
  expect(findText(placeSections, '高速距离')).toBe('…')
  expect(findText(createPlaceSections(project, dictionaries), '高速距离')).toBe('交通信息甲')
})

test('hides empty tables about the place, except those of a forest', () => {
  const getTitles = (fields: object) =>
    createPlaceSections(createProject(fields as never), dictionaries).map(({ title }) => title)
  expect(getTitles({ jtcqlx: 1 })).toEqual([])
  expect(getTitles({ jtcqlx: 1, gjqk: '0', sunlightRate: 0 })).toEqual(['交通信息'])
  expect(getTitles({ jtcqlx: 1, gjqk: 0 })).toEqual([])
  expect(getTitles({ jtcqlx: 2 })).toEqual(['位置及四至', '项目基本信息'])
  expect(getTitles({ jtcqlx: 4, szd: '村道' })).toEqual(['位置及四至'])
  expect(getTitles({ jtcqlx: 4, twolx: 2, szd: '村道' })).toEqual([])
  expect(getTitles({ jtcqlx: 8, szd: '村道' })).toEqual([])
})

test.each<[object, string, string]>([
  [{ jpfs: 1, delayPeriod: 5 }, '延迟机制', '5分钟'],
  [{ jzf: '按成交价收取' }, '鉴证服务费', '按成交价收取'],
  [{ jzf: '0' }, '鉴证服务费', '0元'],
  [{ jzf: 0 }, '鉴证服务费', '不需要'],
  [{ bzj: 500, sfjnbzj: '1' }, '保证金', '500元'],
  [{ bzj: 500, sfjnbzj: 0 }, '保证金', '不需要'],
  [{ bzj: '面议', sfjnbzj: 1 }, '保证金', '面议'],
  [{ bmrsyq: 3 }, '开标条件', '3人或3以上报名成功'],
  [{ qsjpjg: 5000, jgdwText: '元/亩' }, '竞价底价', '5,000元/亩'],
  [{}, '优先购买权人', '无'],
])('with the terms %o, the text of "%s" is %s', (bidding, label, text) => {
  expect(findText(createBiddingSections(bidding), label)).toBe(text)
})

test('hides the length of an extension if each user bids only once', () => {
  const sections = createBiddingSections({ jpfs: '3', delayPeriod: 5 })
  expect(findText(sections, '延迟机制')).toBeUndefined()
})

test('an offline bidding shows its method first, and only once', () => {
  const lines = createBiddingSections({ jjfs: '2' })[0]!.lines
  expect(lines[0]).toEqual({ label: '竞价方式', text: '线下竞价' })
  expect(lines.filter(({ label }) => label === '竞价方式')).toHaveLength(1)
})

test('shows the price of a deal in units of 10,000 if it is at least that high', () => {
  const sections = createDealSections(
    { lrfmc: '谷立秋' },
    createProject({ zmj: 3, zmjUnitText: '亩' }),
    {
      cjjg: 12500,
      jgdwText: '元/年',
    },
  )
  expect(findText(sections, '成交价格')).toBe('1.25万元/年')
  expect(findText(sections, '交易面积')).toBe('3亩')
  const sectionsOfOldRecord = createDealSections({}, createProject({}), { cjjg: '41805' })
  expect(findText(sectionsOfOldRecord, '成交价格')).toBe('4.1805万元')
  expect(findText(sections, '成交日期')).toBe('-')
  expect(createDealSections(undefined, createProject({}), {})).toEqual([])
  expect(formatWan(10002.74)).toBe('1.000274万')
})
