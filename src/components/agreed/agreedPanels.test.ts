import { mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import type { DictItem } from '@/api/platform/dictionary'
import { parseProductClass, findClasses, noClass } from '../sheets/productClass'
import ProductClassificationPop from './ProductClassificationPop.vue'
import TopPop from './TopPop.vue'
import TypePop from './TypePop.vue'

const entry = (label: string, children: DictItem[] = [], parentId = ''): DictItem => ({
  ...{ id: label, dictCode: `${label}码`, label, children, parentId },
})
const tree = [
  entry('粮食', [entry('玉米', [], '粮食'), entry('粮食种子', [], '粮食')]),
  entry('果品'),
]

it.each([
  { businessEntity: true, told: { id: 1, text: '最新' } },
  { businessEntity: false, told: '{"id":1,"text":"最新"}' },
])('emits the chosen option as $told', async ({ businessEntity, told }) => {
  const sortList = [{ id: 1, text: '最新' }]
  const panel = mount(TopPop, { props: { filterShow: true, sortList, businessEntity } })
  await panel.get('[role=option]').trigger('click')
  expect(panel.emitted('toSortSelect')).toEqual([[told]])
})

it('finds product classes on both levels, with the codes of each level', () => {
  const first = { firstText: '粮食', firstCode: '粮食码' }
  expect(findClasses('玉', tree)).toEqual([{ ...first, secondText: '玉米', secondCode: '玉米码' }])
  expect(findClasses('粮', tree)).toEqual([
    { ...first, secondText: '', secondCode: '' },
    { ...first, secondText: '粮食种子', secondCode: '粮食种子码' },
  ])
})

const oil = { firstText: '油料', firstCode: '3', secondText: '', secondCode: '' }
it.each([
  { told: 'a plain reload', answer: undefined, kept: undefined },
  { told: 'nothing chosen', answer: {}, kept: noClass },
  { told: 'a first level alone', answer: oil, kept: oil },
  { told: 'half a second level', answer: { ...oil, secondText: '花生' }, kept: noClass },
])('reads the product class from the answer of a page: $told', ({ answer, kept }) => {
  expect(parseProductClass(answer)).toEqual(kept)
})

it('emits the chosen class on confirm, and an empty class after a reset', async () => {
  const panel = mount(ProductClassificationPop, {
    props: {
      ...{ isShow: true, classifyTree: tree, firstClassifyList: tree, secondClassifyList: [] },
      curSelectedClassifyObj: {
        ...{ firstText: '粮食', firstCode: '粮食码', secondText: '玉米', secondCode: '玉米码' },
      },
    },
  })
  const chosen = () => panel.findAll('[aria-selected=true]').map((item) => item.text())
  const confirm = async () => {
    await panel.findAll('.van-button').at(-1)?.trigger('click')
    return panel.emitted('toClassifySelect')?.at(-1)
  }
  expect(chosen()).toEqual(['粮食', '玉米'])
  await panel.findAll('[role=option]')[0]?.trigger('click')
  const first = { firstText: '粮食', firstCode: '粮食码', secondText: '', secondCode: '' }
  expect(await confirm()).toEqual([first])
  await panel.find('.van-button').trigger('click')
  expect(chosen()).toEqual([])
  expect(await confirm()).toEqual([
    { firstText: '', firstCode: '', secondText: '', secondCode: '' },
  ])
})

it('opens the first group when the current type is not in the list', async () => {
  const panel = mount(TypePop, {
    props: { typeShow: true, titleText: '', typeList: tree, currentType: { parentId: '别处' } },
  })
  await panel.get('.types button').trigger('click')
  expect(panel.emitted('clickType')).toEqual([[tree[0]?.children?.[0]]])
})
