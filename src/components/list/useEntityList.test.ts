import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { useUserStore } from '@/store/useUserStore'
import { useEntityList } from './useEntityList'

function mountList(call: Parameters<typeof useEntityList<{ id: string }>>[0], ownerId?: string) {
  let list!: ReturnType<typeof useEntityList<{ id: string }>>
  mount({
    setup() {
      list = useEntityList(call, { ownerId })
      return () => null
    },
  })
  return list
}

test('without a current entity, no request is sent, as some lists would show the records of all entities', async () => {
  setActivePinia(createPinia())
  const user = useUserStore()
  user.setJyztId('')
  const call = vi.fn().mockResolvedValue({ code: 200, data: { rows: [{ id: '1' }], total: 1 } })
  const list = mountList(call)
  await vi.waitFor(() => expect(list.state.value).toBe('login'))
  expect(call).not.toHaveBeenCalled()

  user.setJyztId('7')
  await nextTick()
  await vi.waitFor(() => expect(list.rows.value).toHaveLength(1))
  expect(call).toHaveBeenCalledWith({ pageNum: 1, pageSize: 10 }, '7', '')
})

test('a list that belongs to another entity’s record shows that entity’s records', async () => {
  setActivePinia(createPinia())
  useUserStore().setJyztId('7')
  const call = vi.fn().mockResolvedValue({ code: 200, data: { rows: [] } })
  const list = mountList(call, '8')
  await vi.waitFor(() => expect(list.state.value).toBe('end'))
  expect(call).toHaveBeenCalledWith(expect.anything(), '8', '')
})
