import { flushPromises, shallowMount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { getProfileSummary, updateAvatar } from '@/api/people/profileCalls'
import { currentToast } from '@/app/messages'
import MediaChooser from '@/components/form/upload/MediaChooser.vue'
import PersonalInfoPage from './PersonalInfoPage.vue'

vi.mock('@/api/people/profileCalls')
vi.mock('@/components/form/upload/scaleDownPhoto', () => ({
  scaleDownPhoto: async (photo: object) => photo,
}))

test('after a lost upload, an avatar that could not be compared before does not count as stored', async () => {
  setActivePinia(createPinia())
  const profile = { code: 200, msg: '', data: { headImg: 'server.jpg' } }
  vi.mocked(getProfileSummary).mockResolvedValue(profile as never)
  vi.mocked(updateAvatar).mockResolvedValueOnce({ code: 200, msg: '', data: null } as never)
  const chooser = shallowMount(PersonalInfoPage, {
    global: { renderStubDefaultSlot: true },
  }).getComponent(MediaChooser)
  const changeAvatar = async () => {
    chooser.vm.$emit('choose', [{ file: new File([], 'a.jpg'), address: 'blob:phone' }])
    await flushPromises()
  }
  await changeAvatar()
  expect(currentToast.value?.text).toBe('设置成功')

  vi.mocked(getProfileSummary).mockResolvedValueOnce({ code: 500, msg: '', data: null } as never)
  vi.mocked(updateAvatar).mockRejectedValueOnce(new Error('offline'))
  await changeAvatar()
  expect(currentToast.value?.text).toBe('上传失败，请重试')
})
