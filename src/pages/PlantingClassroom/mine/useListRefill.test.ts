import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { type PagedList, usePagedList } from '@/components/list/usePagedList'
import { useListRefill } from './useListRefill'

test('after rows are removed, loading more pages skips none of the remaining rows', async () => {
  const serverRows = Array.from({ length: 25 }, (_, index) => ({ id: String(index) }))
  const call = vi.fn(async ({ pageNum = 1, pageSize = 10 }: Record<string, number>) => ({
    code: 200,
    data: {
      rows: serverRows.slice((pageNum - 1) * pageSize, pageNum * pageSize),
      total: serverRows.length,
    },
  }))
  let list!: PagedList<{ id: string }>
  mount({
    setup() {
      list = usePagedList(call)
      useListRefill(list)
      return () => null
    },
  })
  const remove = async (id: string) => {
    serverRows.splice(
      serverRows.findIndex((row) => row.id === id),
      1,
    )
    list.rows.value = list.rows.value.filter((row) => row.id !== id)
    await new Promise((resolve) => setTimeout(resolve))
  }
  await vi.waitFor(() => expect(list.rows.value).toHaveLength(10))
  await remove('3')
  expect(list.rows.value).toHaveLength(10)
  await list.loadMore()
  await remove('4')
  await remove('15')
  await list.loadMore()
  expect(list.rows.value).toEqual(serverRows)

  const callCount = call.mock.calls.length
  await remove('24')
  expect(call).toHaveBeenCalledTimes(callCount)
})
