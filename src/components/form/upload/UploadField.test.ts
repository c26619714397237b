import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { Form } from 'vant/es'
import { beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, h } from 'vue'
import type { StoredFile } from '@/api/client/upload'
import UploadField from './UploadField.vue'
import { useUploads } from './useUploads'

const flushTasks = () => new Promise((resolve) => setTimeout(resolve))
beforeEach(() => setActivePinia(createPinia()))

test('a form shows an error until its photos are uploaded', async () => {
  let resolveUpload!: (stored: StoredFile) => void
  let photos!: ReturnType<typeof useUploads>
  const save = vi.fn()
  const page = defineComponent(() => {
    photos = useUploads(() => new Promise((resolve) => (resolveUpload = resolve)))
    const field = () =>
      h(UploadField, {
        uploads: photos,
        name: 'photos',
        required: true,
        uploadingText: '图片未完成',
      })
    return () => h(Form, { onSubmit: save }, field)
  })
  const form = mount(page)
  const submit = async () => {
    await form.get('form').trigger('submit')
    await flushTasks()
  }
  await submit()
  expect(form.text()).toContain('请上传照片')

  const file = new File(['x'], 'a')
  photos.add({ file: { name: 'a', address: 'a', url: 'a', source: 'album', file } })
  await submit()
  expect(form.text()).toContain('图片未完成')
  resolveUpload({ address: '1', url: '1' })
  await flushTasks()
  expect(form.text()).not.toContain('图片未完成')
  expect(save).not.toHaveBeenCalled()
  await submit()
  expect(save).toHaveBeenCalledTimes(1)
})
