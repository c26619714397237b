import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { Field } from 'vant/es'
import { expect, test, vi } from 'vitest'
import { defineComponent, h, nextTick, ref } from 'vue'
import { currentToast, dialogs, type Toast } from '@/app/messages'
import { type Outcome, savedOutcome } from '@/app/outcome'
import { pageKey } from '@/app/pageHooks'
import FormPage from './FormPage.vue'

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
  const page = defineComponent(() => () => h(FormPage, { save, isUpdate }, rows))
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
    props: { save, onSaved },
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
    props: { save: vi.fn() },
    slots: { default: () => [field('姓名', ''), field('电话', '')] },
  })
  const enterResults = form.findAll('input').map(({ element }) => {
    const enter = new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true })
    return element.dispatchEvent(enter)
  })
  expect(enterResults).toEqual([false, true])
})

test('leaving a changed form asks for confirmation, but not if the changes were undone or saved', async () => {
  const backHandlers: (() => boolean | undefined)[] = []
  const onShow = new Set<() => unknown>()
  const page = { onBack: backHandlers, unsavedChecks: new Set(), onShow, onHide: new Set() }
  const text = ref('稻谷')
  const save = () => Promise.resolve(savedOutcome)
  const onSaved = vi.fn()
  const form = mount(
    defineComponent(() => () => h(FormPage, { save, onSaved }, () => field('产品', text.value))),
    { global: { provide: { [pageKey]: page } }, attachTo: document.body },
  )
  const canGoBack = () => ![...backHandlers].reverse().some((handleBack) => handleBack())
  dialogs.splice(0)
  currentToast.value = undefined
  // A default value, set before the user touched the form.
  text.value = '早稻'
  await nextTick()
  await form.get('input').trigger('focusin')
  expect(canGoBack()).toBe(true)

  text.value = '早稻谷'
  await nextTick()
  expect(canGoBack()).toBe(false)
  expect(dialogs[0]?.title).toBe('确定离开吗？')

  text.value = '早稻'
  await nextTick()
  expect(canGoBack()).toBe(true)

  // A page that opens after the save may navigate back to the form, which must not ask for confirmation then.
  text.value = '晚稻'
  await nextTick()
  await form.get('form').trigger('submit')
  await vi.waitFor(() => expect(currentToast.value?.text).toContain('已提交成功'))
  for (const show of onShow) show()
  expect(onSaved).toHaveBeenCalled()
  expect(canGoBack()).toBe(true)
})

test.each([
  ['changed', '早稻', true],
  ['only touched', '稻谷', false],
])(
  'a form that was %s (%s) before it had loaded asks before leaving: %s',
  async (_, typedText, asks) => {
    const backHandlers: (() => boolean | undefined)[] = []
    const page = {
      onBack: backHandlers,
      unsavedChecks: new Set(),
      onShow: new Set(),
      onHide: new Set(),
    }
    const [text, loadedText, ready] = [ref('稻谷'), ref(''), ref(false)]
    const fields = () => [field('产品', text.value), field('单位', loadedText.value)]
    const form = mount(
      defineComponent(() => () => h(FormPage, { save: vi.fn(), ready: ready.value }, fields)),
      { global: { provide: { [pageKey]: page } }, attachTo: document.body },
    )
    await form.get('input').trigger('focusin')
    text.value = typedText
    await nextTick()
    loadedText.value = '斤'
    ready.value = true
    await nextTick()
    await nextTick()
    expect(backHandlers.some((handleBack) => handleBack())).toBe(asks)
  },
)
