import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { Field } from 'vant/es'
import { expect, test, vi } from 'vitest'
import { defineComponent, h, nextTick, reactive, ref, watch } from 'vue'
import { currentToast, dialogs, type Toast } from '@/app/messages'
import { type Outcome, savedOutcome } from '@/app/outcome'
import { pageKey } from '@/app/pageHooks'
import { useRecord } from '../page/useRecord'
import FormPage from './FormPage.vue'
import { useDocuments } from './upload/useUploads'
import { useSuggestion } from './useSuggestion'

setActivePinia(createPinia())

const field = (name: string, value: string) =>
  h(Field, { name, modelValue: value, rules: [{ required: true, message: `请输入${name}` }] })

/** Mounts a form whose first field can appear later, like a field that depends on the value of another one. */
function openForm(save: () => Promise<Outcome>, isUpdate = false) {
  const text = ref('')
  const isFirstFieldShown = ref(false)
  const rows = () => [
    isFirstFieldShown.value && field('姓名', text.value),
    field('电话', text.value),
  ]
  const page = defineComponent(
    () => () => h(FormPage, { record: text.value, save, isUpdate }, rows),
  )
  const form = mount(page, { attachTo: document.body })
  return { text, isFirstFieldShown, submit: () => form.find('form').trigger('submit') }
}

test('failed validation focuses the first invalid field and sends nothing', async () => {
  const save = vi.fn()
  const scrollSpy = vi.spyOn(HTMLElement.prototype, 'scrollIntoView')
  const { isFirstFieldShown, submit } = openForm(save)
  isFirstFieldShown.value = true
  await nextTick()
  await submit()
  await vi.waitFor(() => expect(scrollSpy).toHaveBeenCalledTimes(1))
  expect((scrollSpy.mock.contexts[0] as HTMLElement).textContent).toContain('请输入姓名')
  const messageId = document.activeElement?.getAttribute('aria-describedby')
  expect(document.getElementById(messageId!)?.textContent).toBe('请输入姓名')
  expect(currentToast.value).toBeUndefined()
  expect(save).not.toHaveBeenCalled()
})

test.each([
  ['an edit shows a toast', true, '网络开小差啦，请重试', 0],
  ['a new record opens a dialog', false, undefined, 1],
])('after a lost response, %s', async (_, isUpdate, toastText, dialogCount) => {
  vi.spyOn(console, 'error').mockReturnValue()
  currentToast.value = undefined
  const { text, submit } = openForm(() => Promise.reject(new Error('lost')), isUpdate)
  text.value = '8'
  await nextTick()
  await submit()
  await vi.waitFor(() => expect(currentToast.value ?? dialogs[0]).toBeDefined())
  expect(currentToast.value as Toast | undefined).toEqual(toastText && { text: toastText })
  expect(dialogs).toHaveLength(dialogCount)
})

test('if a save completes after the user has left, onSaved is called once, when the user returns', async () => {
  const onShow = new Set<() => unknown>()
  const page = { onBack: [], unsavedChecks: new Set(), onShow, onHide: new Set() }
  const onSaved = vi.fn()
  let resolveSave!: (outcome: Outcome) => void
  const save = () => new Promise<Outcome>((resolve) => (resolveSave = resolve))
  const form = mount(FormPage, {
    props: { record: null, save, onSaved },
    global: { provide: { [pageKey as symbol]: page } },
  })
  await form.get('form').trigger('submit')
  await vi.waitFor(() => expect(resolveSave).toBeDefined())
  resolveSave(savedOutcome)
  await vi.waitFor(() => expect(currentToast.value?.text).toContain('已提交成功'))
  expect(onSaved).not.toHaveBeenCalled()
  for (const show of [...onShow, ...onShow]) show()
  expect(onSaved).toHaveBeenCalledOnce()
})

test('Enter submits the form only from the last field', async () => {
  const form = mount(FormPage, {
    props: { record: null, save: vi.fn() },
    slots: { default: () => [field('姓名', ''), field('电话', '')] },
  })
  const enterResults = form.findAll('input').map(({ element }) => {
    const enter = new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true })
    return element.dispatchEvent(enter)
  })
  expect(enterResults).toEqual([false, true])
})

/** Mounts a form for a record with a product, an empty unit and documents. The record loads when `load` is called. */
function openEditor() {
  const backHandlers: (() => boolean | undefined)[] = []
  const onShow = new Set<() => unknown>()
  const page = {
    onBack: backHandlers,
    unsavedChecks: new Set(),
    uploads: new Set(),
    onShow,
    onHide: new Set(),
  }
  const record = reactive<{ product: string; unit: string | number | null }>({
    product: '',
    unit: null,
  })
  let load!: () => void
  let documents!: ReturnType<typeof useDocuments>
  let suggest!: ReturnType<typeof useSuggestion<typeof record>>
  const onSaved = vi.fn()
  const editor = defineComponent(() => {
    documents = useDocuments(() => new Promise(() => {}))
    suggest = useSuggestion(record, 'unit')
    const stored = useRecord<typeof record>(
      () =>
        new Promise(
          (resolve) => (load = () => resolve({ code: 200, data: { product: '稻谷', unit: null } })),
        ),
    )
    watch(stored.record, (loaded) => {
      record.product ||= loaded!.product
      documents.load('a.pdf')
    })
    const save = () => Promise.resolve(savedOutcome)
    return () => h(FormPage, { record, save, onSaved }, () => field('产品', record.product))
  })
  const form = mount(editor, {
    global: { provide: { [pageKey]: page } },
    attachTo: document.body,
  })
  const show = () => onShow.forEach((hook) => hook())
  show()
  return {
    record,
    show,
    onSaved,
    form,
    get documents() {
      return documents
    },
    load: () => load(),
    suggest: () => suggest(async () => ({ unit: '斤' })),
    touch: () => form.get('input').trigger('focusin'),
    canGoBack: () => ![...backHandlers].reverse().some((handleBack) => handleBack()),
  }
}
type Editor = ReturnType<typeof openEditor>

const addDocument = ({ documents }: Editor) =>
  documents.add({
    file: { name: 'b', address: 'b', url: 'b', source: 'files', file: new File(['x'], 'b') },
  })

test.each<[string, boolean, (editor: Editor) => unknown]>([
  ['was only touched', false, () => {}],
  ['has a new text', true, ({ record }) => (record.product = '早稻')],
  ['has an empty text instead of null', false, ({ record }) => (record.unit = '')],
  ['has a new document', true, addDocument],
  ['has lost a document', true, ({ documents }) => documents.tiles[0]!.remove()],
  ['has a unit that was filled in automatically', false, ({ suggest }) => suggest()],
])('a form that %s asks before it closes: %s', async (_, asks, change) => {
  const editor = openEditor()
  editor.load()
  await vi.waitFor(() => expect(editor.record.product).toBe('稻谷'))
  await editor.touch()
  await change(editor)
  await nextTick()
  expect(editor.canGoBack()).toBe(!asks)
})

test.each([
  ['touched', false, ''],
  ['changed', true, '早稻'],
])(
  'a form that was %s before its record loaded asks before it closes: %s',
  async (_, asks, text) => {
    const editor = openEditor()
    await editor.touch()
    editor.record.product = text
    editor.load()
    await vi.waitFor(() => expect(editor.documents.tiles).toHaveLength(1))
    await nextTick()
    expect(editor.canGoBack()).toBe(!asks)
  },
)

test('a saved form closes without a question', async () => {
  currentToast.value = undefined
  const { record, form, show, onSaved, touch, canGoBack } = openEditor()
  await touch()
  record.product = '晚稻'
  await nextTick()
  await form.get('form').trigger('submit')
  await vi.waitFor(() => expect(currentToast.value?.text).toContain('已提交成功'))
  show()
  expect(onSaved).toHaveBeenCalled()
  // A page that opened after the save may navigate back to the form.
  expect(canGoBack()).toBe(true)
})
