/*
 * Checks how a form recovers when the choices of a picker failed to load. `mountForm` builds a
 * page with two records, one that loads and one given by the test, and shows it once. Each case
 * then sets off one kind of retry and counts the calls of both loaders.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { PullRefresh } from 'vant'
import { expect, test, vi } from 'vitest'
import { defineComponent, h } from 'vue'
import { pageKey } from '@/app/pageHooks'
import { type PageContext, topPage } from '@/app/pageStack'
import PickerField from '../form/PickerField.vue'
import PageFrame from '../page/PageFrame.vue'
import { useRecord } from '../page/useRecord'

const reply = { code: 200, msg: '', data: [{ text: '水稻', value: '1' }] }

async function mountForm(loadChoices: () => Promise<typeof reply>) {
  // The page context is built by hand, so its show hooks run only when the test calls `show`.
  const onShow = new Set<() => unknown>()
  const page = { onShow, onHide: new Set(), onBack: [] } as Partial<PageContext> as PageContext
  vi.spyOn(topPage, 'value', 'get').mockReturnValue(page)
  const loadRecord = vi.fn(() => Promise.resolve(reply))
  const form = mount(
    defineComponent(() => {
      // This record succeeds at once. It is there to prove that a retry leaves loaded records
      // alone.
      const other = useRecord(loadRecord)
      const { record, load } = useRecord(loadChoices)
      return () =>
        h(PageFrame, { refresh: load }, () => [
          other.state.value,
          h(PickerField, { label: '种植类型', choices: record.value ?? [] }),
        ])
    }),
    { global: { provide: { [pageKey as symbol]: page } }, attachTo: document.body },
  )
  const show = () => onShow.forEach((hook) => hook())
  show()
  await flushPromises()
  return { form, loadRecord, show }
}
type Form = Awaited<ReturnType<typeof mountForm>>

const openPicker = ({ form }: Form) => form.get('.van-cell').trigger('click')

test.each([
  ['the network is back', () => dispatchEvent(new Event('online'))],
  ['the page is shown again', ({ show }: Form) => show()],
  [
    'the user pulls the page down',
    ({ form }: Form) => form.getComponent(PullRefresh).vm.$emit('refresh'),
  ],
  ['the user opens a picker without choices', openPicker],
])('repeats only the failed load, and only once, when %s', async (_, trigger) => {
  // Only the first call rejects; the retry gets the choices.
  const loadChoices = vi.fn(() => Promise.resolve(reply)).mockRejectedValueOnce(new Error('lost'))
  const page = await mountForm(loadChoices)
  void trigger(page)
  await flushPromises()
  // Two calls are the failed one and a single retry. A third would mean that one event set off two
  // loads.
  expect(loadChoices).toHaveBeenCalledTimes(2)
  expect(page.loadRecord).toHaveBeenCalledOnce()
  // In the last case the trigger itself was the tap on the field, so the picker is already open.
  // The comparison works because the table holds the same function object.
  if (trigger !== openPicker) await openPicker(page)
  expect(document.querySelector('[role=option]')?.textContent).toBe('水稻')
  // The form is attached to `document.body`, so it would otherwise stay in the document that the
  // next case searches.
  page.form.unmount()
})
