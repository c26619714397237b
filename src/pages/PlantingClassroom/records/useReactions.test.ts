/*
 * Checks how a tap on like or favourite is sent, followed by a reload and carried over to the
 * shared lists. The server calls and event listeners are mocked, while the Pinia store, the login
 * check and the list updates are real. `createPage` passes a record and a `load` function to
 * `useReactions`; the record that `load` puts in place acts as the server's state after the tap.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import { collectEntry, likeEntry, unlikeEntry } from '@/api/farm/classroomCalls'
import { callListeners } from '@/app/events'
import { currentToast, dialogs } from '@/app/messages'
import { useUserStore } from '@/store/useUserStore'
import { useReactions } from './useReactions'

vi.mock('@/api/farm/classroomCalls')
vi.mock('@/app/events')

/**
 * `isLike` is 0 or "0" for a liked course; other values, including undefined, count as not liked.
 */
interface Course {
  id: string
  isLike?: number | string
  likeNum: number
}

// A new store keeps lists from leaking between tests. Without `hasLogin`, `toggleReaction` would
// stop before sending anything.
beforeEach(() => {
  setActivePinia(createPinia())
  useUserStore().hasLogin = true
})

/** Simulates a detail page. After a reaction, it loads `reloadedRecord`. */
function createPage(currentRecord: Course, reloadedRecord?: Course) {
  const record = shallowRef<Course | undefined>(currentRecord)
  // Without a `reloadedRecord`, the record becomes undefined, and `toggleReaction` then skips
  // updating the lists.
  const load = vi.fn(async () => {
    record.value = reloadedRecord
  })
  return { ...useReactions('learn', { record, load }), record, load }
}

const createCourse = (isLike: number | string | undefined, likeNum: number): Course => ({
  id: '7',
  isLike,
  likeNum,
})

test.each([
  [undefined, likeEntry],
  [1, likeEntry],
  [0, unlikeEntry],
  ['0', unlikeEntry],
])('if `isLike` is %j, a tap adds a like, or removes the existing one', async (isLike, call) => {
  vi.mocked(call).mockResolvedValue({ code: 200, msg: '', data: null })
  await createPage(createCourse(isLike, 1), createCourse(1, 2)).toggleReaction('like')
  expect(call).toHaveBeenCalledWith({ serviceId: '7', serviceType: 'learn' })
})

test('adding or removing a like updates the list of courses and the list of liked courses', async () => {
  const user = useUserStore()
  const [unlikedCourse, otherCourse] = [createCourse(1, 1), { id: '8' }]
  // The store gets a copy of the course, so its row can be matched by id but not by object
  // identity.
  user.setPlant([{ ...unlikedCourse }, otherCourse])
  user.setMyPlantThumbsUp([otherCourse])
  vi.mocked(likeEntry).mockResolvedValue({ code: 200, msg: '', data: null })
  const likedCourse = createCourse(0, 2)
  await createPage(unlikedCourse, likedCourse).toggleReaction('like')
  expect(user.PlantList).toEqual([likedCourse, otherCourse])
  expect(user.MyPlantThumbsUp).toEqual([likedCourse, otherCourse])
  expect(callListeners).toHaveBeenCalledWith('upData', { type: 'plant' })

  vi.mocked(unlikeEntry).mockResolvedValue({ code: 200, msg: '', data: null })
  await createPage(likedCourse, unlikedCourse).toggleReaction('like')
  expect(user.MyPlantThumbsUp).toEqual([otherCourse])
  expect(user.PlantList).toEqual([unlikedCourse, otherCourse])
})

test('shows a like that was stored although its response was lost', async () => {
  // `sendReaction` turns the rejection into undefined, not false, so the record is still reloaded.
  // It then has `isLike` 0, which is what the tap intended, and no error toast appears.
  vi.mocked(likeEntry).mockRejectedValue(new Error('The response was lost'))
  const { toggleReaction, hasReaction } = createPage(createCourse(1, 1), createCourse(0, 2))
  await toggleReaction('like')
  expect(hasReaction('like')).toBe(true)
  expect(currentToast.value).toBeUndefined()
})

test('ignores a second like while the first is pending, but allows adding to favourites', async () => {
  // Calls from earlier tests are cleared because the test counts them. The promises never settle,
  // which keeps both reactions pending; awaiting them would hang.
  for (const call of [likeEntry, collectEntry])
    vi.mocked(call)
      .mockClear()
      .mockReturnValue(new Promise(() => {}))
  const { toggleReaction } = createPage(createCourse(1, 1))
  for (const reaction of ['like', 'like', 'collect'] as const) void toggleReaction(reaction)
  expect(likeEntry).toHaveBeenCalledOnce()
  expect(collectEntry).toHaveBeenCalledOnce()
})

test('does not reload the record after a failed like, and asks guests to log in', async () => {
  // A reply with a code other than 200 gives false, which skips both the reload and the lists.
  vi.mocked(likeEntry).mockResolvedValue({ code: 500, msg: '', data: null })
  const page = createPage(createCourse(1, 1))
  await page.toggleReaction('like')
  expect(page.load).not.toHaveBeenCalled()

  vi.mocked(likeEntry).mockClear()
  useUserStore().hasLogin = false
  await page.toggleReaction('like')
  expect(likeEntry).not.toHaveBeenCalled()
  expect(dialogs.at(-1)?.content).toBe('用户未登录，是否前去登录？')
})
