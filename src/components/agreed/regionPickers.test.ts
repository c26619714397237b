/*
 * Mounts the region filter, the address picker and the cascader over a small mocked region tree,
 * and goes through them with taps. `beforeEach` answers the calls for single and lower regions,
 * while a test that presets a path mocks `getRegionPath` itself. Each tap waits for pending
 * promises, because a choice can load the next level before its buttons exist.
 */
import { flushPromises, mount, type VueWrapper } from '@vue/test-utils'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { h } from 'vue'
import { getLowerRegions, getRegion, getRegionPath, type RegionNode } from '@/api/place/regionCalls'
import { codeOf } from '../place/region/regionPath'
import { addressDataOf, pathOfAddressData } from '../place/region/regionRecords'
import AreaFilterPop from './AreaFilterPop.vue'
import SelectAddress from './SelectAddress.vue'
import { useCascadeRegions } from './useCascadeRegions'
import XMCascader from './XMCascader.vue'

vi.mock('@/api/place/regionCalls')

/**
 * Maps each region to those directly below it. The key '' holds the provinces, and a name without
 * an entry has no lower regions.
 */
const tree: Record<string, string[] | undefined> = {
  '': ['甲省', '乙省'],
  甲省: ['市辖区', '丙市'],
  市辖区: ['丁区'],
  丙市: ['戊县'],
  戊县: ['己镇'],
  己镇: ['庚村'],
}
/**
 * One complete path from province to village. A region's level is its position here plus one, so
 * '丙市' has level 2, while names outside the path, such as '乙省', get 0.
 */
const levels = ['甲省', '丙市', '戊县', '己镇', '庚村']
/** In this test data, a region's code is its name. */
const createRegion = (name: string) => ({ name, code: name, level: levels.indexOf(name) + 1 })
const createReply = <Data>(data: Data) => Promise.resolve({ code: 200, msg: '', data })

beforeEach(() => {
  // A call without input and one with an empty code both return the provinces.
  vi.mocked(getLowerRegions).mockImplementation((input) =>
    createReply<RegionNode[]>((tree[input?.code ?? ''] ?? []).map(createRegion)),
  )
  vi.mocked(getRegion).mockImplementation(({ code }) => createReply(createRegion(code)))
})

type Widget = Pick<VueWrapper, 'findAll' | 'text'>

async function tap(widget: Widget, text: string) {
  // Compares the whole text, so that a button which merely contains the name, such as one with a
  // joined path, is not tapped by mistake.
  const button = widget.findAll('button').find((item) => item.text() === text)
  // Fails with the visible text, which shows what the widget offered instead.
  if (!button) throw new Error(`no button ${text} in ${widget.text()}`)
  await button.trigger('click')
  await flushPromises()
}

describe('region filter', () => {
  async function open(props: object = {}) {
    const filter = mount(AreaFilterPop, { props: { isShow: true, ...props } })
    await flushPromises()
    return filter
  }
  const createAddressData = (...names: string[]) => addressDataOf(names.map(createRegion))

  // Each case makes its taps in order and then confirms. '全部' ends the path but stays out of the
  // caption, which names the region above it, and '市辖区' is left out of the caption too. A second
  // tap on the chosen '甲省' removes it together with '丙市' below.
  it.each([
    { taps: [], caption: '全国', names: [] },
    { taps: ['全部'], caption: '全国', names: ['全部'] },
    { taps: ['甲省', '丙市', '戊县'], caption: '戊县', names: ['甲省', '丙市', '戊县'] },
    { taps: ['甲省', '市辖区'], caption: '甲省', names: ['甲省', '市辖区'] },
    { taps: ['甲省', '丙市', '全部'], caption: '丙市', names: ['甲省', '丙市', '全部'] },
    { taps: ['甲省', '丙市', '甲省'], caption: '全国', names: [] },
    { taps: ['甲省', '丙市', '重置'], caption: '全国', names: [] },
  ])(
    'a choice of $taps emits the regions $names with the text $caption',
    async ({ taps, caption, names }) => {
      const filter = await open()
      for (const text of taps) await tap(filter, text)
      expect(filter.text()).toContain(`已选择：${caption}`)
      await tap(filter, '确定')
      // '全部' keeps its name in the address but has no code.
      const code = (name: string) => (name === '全部' ? '' : name)
      const addressData = addressDataOf(names.map((name) => ({ name, code: code(name) })))
      expect(filter.emitted('toFilterSelect')).toEqual([[{ addressData }, caption]])
      // Reads the emitted address back: its code must be the last one that is not empty. For '甲省',
      // '丙市', '全部' that is '丙市', and without any choice it is ''.
      expect(codeOf(pathOfAddressData(addressData))).toBe(
        names.map(code).filter(Boolean).at(-1) ?? '',
      )
    },
  )

  it('with `startCode`, offers only the regions below it', async () => {
    const startCode = '戊县'
    // Only the area fields are filled. The province and city above the start region stay empty in
    // the emitted address.
    const startAddress = { ...createAddressData(), areaName: startCode, areaCode: startCode }
    const addressWithTown = { ...startAddress, townName: '己镇', townCode: '己镇' }
    const filter = await open({ startCode, areaData: addressWithTown })
    expect(filter.text()).toContain('已选择：己镇')
    // A reset goes back to the start region and not to the whole country, so confirming now emits
    // '戊县' without a town.
    await tap(filter, '重置')
    await tap(filter, '确定')
    expect(filter.emitted('toFilterSelect')).toEqual([[{ addressData: startAddress }, '戊县']])
    await tap(filter, '己镇')
    expect(filter.text()).toContain('庚村')
  })

  it('with `level`, offers no regions below that level', async () => {
    // The given address reaches down to the village, but level 3 cuts it off after '戊县', and the
    // confirmed address has no town or village.
    const filter = await open({ level: 3, areaData: createAddressData(...levels) })
    expect(filter.text()).not.toContain('乡镇选择')
    await tap(filter, '确定')
    const [result] = filter.emitted('toFilterSelect') ?? []
    expect(result).toEqual([{ addressData: createAddressData('甲省', '丙市', '戊县') }, '戊县'])
  })
})

it('emits the address after each choice, reopens at the last level, and can go back up', async () => {
  const picker = mount(SelectAddress)
  const { open } = picker.vm as unknown as { open: () => void }
  // Every choice emits the whole address, so the latest event holds the current state.
  const getLastAddress = () => picker.emitted<[Record<string, string>]>('change')?.at(-1)?.[0]
  // Levels that are left out become empty strings, which is what the picker emits for levels
  // without a choice.
  const createAddress = (province = '', city = '', area = '') => ({
    ...{ province, provinceCode: province, city, cityCode: city, area, areaCode: area },
  })
  open()
  await flushPromises()
  for (const [name, address] of [
    ['甲省', createAddress('甲省')],
    ['丙市', createAddress('甲省', '丙市')],
    ['戊县', createAddress('甲省', '丙市', '戊县')],
  ] as const) {
    await tap(picker, name)
    expect(getLastAddress()).toEqual(address)
    // Acts as the parent, which passes the emitted address back as a prop, so that the next choice
    // extends it.
    await picker.setProps({ address })
  }
  open()
  await flushPromises()
  expect(picker.get('[aria-selected=true]').text()).toBe('戊县')
  // The picker has reopened at the county level, so this tap goes back up to the provinces.
  // Choosing another province then clears the city and the area.
  await tap(picker, '甲省')
  await tap(picker, '乙省')
  expect(getLastAddress()).toEqual(createAddress('乙省'))
})

describe('cascader', () => {
  function mountCascader() {
    const regions = useCascadeRegions()
    const onConfirm = vi.fn()
    // The render function spreads `regions.source` each time, so a change in this reactive object
    // reaches the cascader as new props. The listener `onComfirm` has to match the spelling of the
    // event.
    const field = mount(() =>
      h(XMCascader, {
        ...regions.source,
        onInputChange: regions.loadBelow,
        onComfirm: onConfirm,
      }),
    )
    return { regions, onConfirm, field }
  }

  it('shows a preset path and continues the choice from it', async () => {
    // The reply has a name only for the region itself and bare codes for those above it. The full
    // names in the field must therefore come from the loaded levels.
    vi.mocked(getRegionPath).mockReturnValue(
      createReply({ data: [createRegion('戊县')], codeList: ['甲省', '丙市'] }),
    )
    const { regions, onConfirm, field } = mountCascader()
    await regions.preset('戊县')
    await flushPromises()
    expect(field.text()).toBe('甲省/丙市/戊县')
    await tap(field, '甲省/丙市/戊县')
    await field.get('[aria-selected=true]').trigger('click')
    await flushPromises()
    await tap(field, '己镇')
    await tap(field, '庚村')
    await tap(field, '确定')
    // Compares only the codes, whatever other fields a choice has.
    const chosen = levels.map((value) => expect.objectContaining({ value }) as unknown)
    expect(onConfirm).toHaveBeenCalledWith(chosen)
    // A village is on the fifth and last level, so choosing it must not request anything below.
    expect(getLowerRegions).not.toHaveBeenCalledWith({ code: '庚村' })
  })

  it('offers the regions below an incomplete preset path', async () => {
    const { regions, field } = mountCascader()
    vi.mocked(getRegionPath).mockReturnValue(
      createReply({ data: [createRegion('丙市')], codeList: ['甲省'] }),
    )
    await regions.preset('丙市')
    await flushPromises()
    await tap(field, '甲省/丙市')
    expect(field.get('[aria-selected=true]').text()).toBe('丙市')
    // The preset ends at a city, so a further level is open under this placeholder, and it offers
    // the only county below '丙市'.
    await tap(field, '请选择')
    expect(field.findAll('[role=option]').map((option) => option.text())).toEqual(['戊县'])
  })

  it('confirming an empty path emits an empty list', async () => {
    const { onConfirm, field } = mountCascader()
    // With no path, the field itself shows this placeholder, and the tap on it opens the popup.
    await tap(field, '请选择')
    await tap(field, '确定')
    expect(onConfirm).toHaveBeenCalledWith([])
  })

  it('shows read-only text and opens no popup', async () => {
    const field = mount(XMCascader, {
      props: { readonly: true, defaultItemList: ['甲省', '丙市'] },
    })
    await tap(field, '甲省/丙市')
    expect(field.emitted('popupopened')).toBeUndefined()
    expect(field.findAll('svg')).toHaveLength(0)
  })
})
