import { mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import type { Component } from 'vue'
import type { DictItem } from '@/api/platform/dictionary'
import { emptyClass, findClasses, parseProductClass } from '../sheets/productClass'
import CityPop from './CityPop.vue'
import MyUpload from './MyUpload.vue'
import ProductClassificationPop from './ProductClassificationPop.vue'
import TopPop from './TopPop.vue'
import TypePop from './TypePop.vue'
import UsePicker from './UsePicker.vue'

const createEntry = (label: string, children: DictItem[] = [], parentId = ''): DictItem => ({
  ...{ id: label, dictCode: `${label}码`, label, children, parentId },
})
const tree = [
  createEntry('粮食', [createEntry('玉米', [], '粮食'), createEntry('粮食种子', [], '粮食')]),
  createEntry('果品'),
]

it.each([
  { businessEntity: true, payload: { id: 1, text: '最新' } },
  { businessEntity: false, payload: '{"id":1,"text":"最新"}' },
])('emits the chosen option as $payload', async ({ businessEntity, payload }) => {
  const sortList = [{ id: 1, text: '最新' }]
  const panel = mount(TopPop, { props: { filterShow: true, sortList, businessEntity } })
  await panel.get('[role=option]').trigger('click')
  expect(panel.emitted('toSortSelect')).toEqual([[payload]])
})

it('a search finds product classes on both levels, with the codes of each level', () => {
  const first = { firstText: '粮食', firstCode: '粮食码' }
  expect(findClasses('玉', tree)).toEqual([{ ...first, secondText: '玉米', secondCode: '玉米码' }])
  expect(findClasses('粮', tree)).toEqual([
    { ...first, secondText: '', secondCode: '' },
    { ...first, secondText: '粮食种子', secondCode: '粮食种子码' },
  ])
})

const oil = { firstText: '油料', firstCode: '3', secondText: '', secondCode: '' }
it.each([
  { situation: 'no result', result: undefined, productClass: undefined },
  { situation: 'no class chosen', result: {}, productClass: emptyClass },
  { situation: 'only a first-level class', result: oil, productClass: oil },
  {
    situation: 'a second-level class without its code',
    result: { ...oil, secondText: '花生' },
    productClass: emptyClass,
  },
])('parses the product class that a page returns: $situation', ({ result, productClass }) => {
  expect(parseProductClass(result)).toEqual(productClass)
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
  const getSelectedLabels = () => panel.findAll('[aria-selected=true]').map((item) => item.text())
  const confirm = async () => {
    await panel.findAll('.van-button').at(-1)?.trigger('click')
    return panel.emitted('toClassifySelect')?.at(-1)
  }
  expect(getSelectedLabels()).toEqual(['粮食', '玉米'])
  await panel.findAll('[role=option]')[0]?.trigger('click')
  const first = { firstText: '粮食', firstCode: '粮食码', secondText: '', secondCode: '' }
  expect(await confirm()).toEqual([first])
  await panel.find('.van-button').trigger('click')
  expect(getSelectedLabels()).toEqual([])
  expect(await confirm()).toEqual([
    { firstText: '', firstCode: '', secondText: '', secondCode: '' },
  ])
})

it('shows the types of the first group if the current type is not in the list', async () => {
  const panel = mount(TypePop, {
    props: { typeShow: true, titleText: '', typeList: tree, currentType: { parentId: '别处' } },
  })
  await panel.get('.types button').trigger('click')
  expect(panel.emitted('clickType')).toEqual([[tree[0]?.children?.[0]]])
})

it.each<[string, Component, object]>([
  ['CityPop', CityPop, { cityShow: true, cityList: null }],
  ['TypePop', TypePop, { typeShow: true, titleText: '', typeList: null }],
  [
    'ProductClassificationPop',
    ProductClassificationPop,
    { isShow: true, classifyTree: null, firstClassifyList: null, secondClassifyList: null },
  ],
  ['UsePicker', UsePicker, { show: true, title: '', columns: [null] }],
  ['MyUpload', MyUpload, { fileList: null }],
])('%s accepts the null data of a failed request', (_, component, props) => {
  expect(() => mount(component, { props })).not.toThrow()
})
