import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import { collectEntry, likeEntry, unlikeEntry } from '@/api/farm/classroomCalls'
import { emit } from '@/app/events'
import { dialogs } from '@/app/messages'
import { useUserStore } from '@/store/useUserStore'
import { useReactions } from './useReactions'

vi.mock('@/api/farm/classroomCalls')
vi.mock('@/app/events')

interface Course {
  id: string
  isLike?: number | string
  likeNum: number
}

beforeEach(() => {
  setActivePinia(createPinia())
  useUserStore().hasLogin = true
})

/** Detail page whose server returns `next` when the record is loaded again. */
function createPage(now: Course, next?: Course) {
  const record = shallowRef<Course | undefined>(now)
  const load = vi.fn(async () => {
    record.value = next
  })
  return { ...useReactions('learn', { record, load }), record, load }
}

const course = (isLike: number | string | undefined, likeNum: number): Course => ({
  id: '7',
  isLike,
  likeNum,
})

test.each([
  [undefined, likeEntry],
  [1, likeEntry],
  [0, unlikeEntry],
  ['0', unlikeEntry],
])('with isLike %s, a tap sends the opposite reaction', async (isLike, call) => {
  vi.mocked(call).mockResolvedValue({ code: 200, msg: '', data: null })
  await createPage(course(isLike, 1), course(1, 2)).react('like')
  expect(call).toHaveBeenCalledWith({ serviceId: '7', serviceType: 'learn' })
})

test('updates every list with the reloaded record', async () => {
  const user = useUserStore()
  const [old, other] = [course(1, 1), { id: '8' }]
  user.setPlant([{ ...old }, other])
  user.setMyPlantThumbsUp([other])
  vi.mocked(likeEntry).mockResolvedValue({ code: 200, msg: '', data: null })
  const liked = course(0, 2)
  await createPage(old, liked).react('like')
  expect(user.PlantList).toEqual([liked, other])
  expect(user.MyPlantThumbsUp).toEqual([liked, other])
  expect(emit).toHaveBeenCalledWith('upData', { type: 'plant' })

  vi.mocked(unlikeEntry).mockResolvedValue({ code: 200, msg: '', data: null })
  await createPage(liked, old).react('like')
  expect(user.MyPlantThumbsUp).toEqual([other])
  expect(user.PlantList).toEqual([old, other])
})

test('ignores a second like while the first is pending, but allows collecting', async () => {
  vi.mocked(likeEntry)
    .mockClear()
    .mockReturnValue(new Promise(() => {}))
  const { react } = createPage(course(1, 1))
  for (const reaction of ['like', 'like', 'collect'] as const) void react(reaction)
  expect(likeEntry).toHaveBeenCalledOnce()
  expect(collectEntry).toHaveBeenCalledOnce()
})

test('a refused like changes nothing, and guests are asked to log in', async () => {
  vi.mocked(likeEntry).mockResolvedValue({ code: 500, msg: '', data: null })
  const page = createPage(course(1, 1))
  await page.react('like')
  expect(page.load).not.toHaveBeenCalled()

  vi.mocked(likeEntry).mockClear()
  useUserStore().hasLogin = false
  await page.react('like')
  expect(likeEntry).not.toHaveBeenCalled()
  expect(dialogs.at(-1)?.content).toBe('用户未登录，是否前去登录？')
})
