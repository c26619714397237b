import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import type { Bid } from '@/api/trading/biddingCalls'
import { currentToast, dialogs } from '@/app/messages'
import { pageKey } from '@/app/pageHooks'
import type { PageContext } from '@/app/pageStack'
import { useUserStore } from '@/store/useUserStore'
import { enterRoom } from './bidRoom'
import { loadAllBids } from './hallBids'
import { type BidHall, useBidHall } from './useBidHall'

const bidding = { jpid: '7', jpzt: 3, jpjssj: '2999-01-01 00:00:00', bmrInfo: { jph: 'A' } }
vi.mock('@/api/client/serverClock', () => ({ serverNow: Date.now, readServerClock: vi.fn() }))
vi.mock('@/utils/wait')
// Response after the login has expired: it has no bidder number.
vi.mock('@/api/trading/biddingCalls', () => ({
  getBidding: async () => ({ data: { ...bidding, bmrInfo: {} } }),
}))
vi.mock('./bidRoom', async (original) => ({ ...(await original<object>()), enterRoom: vi.fn() }))
vi.mock('./hallBids', async (original) => ({ ...(await original<object>()), loadAllBids: vi.fn() }))
vi.mock('./hallFacts', async (original) => ({
  ...(await original<object>()),
  loadExtensions: vi.fn(),
  loadHall: async () => ({
    code: 200,
    data: { bidding, mode: 'up', basePrice: 100, step: 10, extensions: { count: 0 } },
  }),
}))

async function openHall() {
  setActivePinia(createPinia())
  const user = useUserStore()
  const logIn = (token: string) => user.SET_COMPANY_AUTH_INFO({ token })
  user.SET_HAS_LOGIN(true)
  logIn('first')
  vi.mocked(enterRoom)
    .mockReset()
    .mockReturnValue({ send: () => true, leave: vi.fn(), closeAsLost: vi.fn() })
  vi.mocked(loadAllBids).mockResolvedValue({ code: 200, rows: [] })
  const page = { onShow: new Set<() => unknown>(), onHide: new Set<() => unknown>() } as PageContext
  let hall!: BidHall
  const setup = () => {
    hall = useBidHall({ id: '1', jpid: '7' })
    return () => null
  }
  mount({ setup }, { global: { provide: { [pageKey as symbol]: page } } })
  const show = () => {
    page.onShow.forEach((hook) => hook())
    return flushPromises()
  }
  await show()
  expect(enterRoom).toHaveBeenCalledOnce()
  return { hall, show, user, logIn }
}

test("keeps the hall's data if reloading the bids fails, even before the first bid", async () => {
  const { hall } = await openHall()
  vi.mocked(loadAllBids).mockRejectedValueOnce(new Error('offline'))
  await hall.refresh()
  expect([hall.state.value, hall.facts.value]).toMatchObject(['lost', { bidding }])
  await hall.refresh()
  expect(hall.state.value).toBe('joining')
})

test('rejoins the room after a new login, but not if the page is only shown again', async () => {
  const { show, logIn } = await openHall()
  await show()
  expect(enterRoom).toHaveBeenCalledOnce()
  logIn('second')
  await show()
  expect(enterRoom).toHaveBeenCalledTimes(2)
})

test("an expired login stops bidding and keeps the user's bidder number", async () => {
  const { hall, user } = await openHall()
  vi.mocked(enterRoom).mock.lastCall![1].onEntered()
  user.SET_HAS_LOGIN(false)
  await flushPromises()
  expect([hall.state.value, hall.ownNumber.value]).toEqual(['lost', 'A'])
})

test('the price of a refused bid changes neither the current price nor the lowest allowed price', async () => {
  const { hall } = await openHall()
  const { onMessage } = vi.mocked(enterRoom).mock.lastCall![1]
  const messageData = (currentJpjg: number) => ({ currentJpjg, jph: 'B', limitStatus: '1' })
  onMessage({ type: 2, state: 'success', data: messageData(110) })
  onMessage({ type: 2, state: 'fail', data: messageData(120) })
  expect([hall.bids.currentPrice.value, hall.limit.price.value]).toEqual([110, 110])
})

test('if the connection is lost before a bid is confirmed, closes the dialog, which covers "刷新"', async () => {
  const { hall } = await openHall()
  const room = vi.mocked(enterRoom).mock.results.at(-1)!.value as ReturnType<typeof enterRoom>
  hall.bid()
  room.send = () => false
  await dialogs[0]!.answer(true)
  expect([dialogs.length, currentToast.value?.text]).toEqual([0, '出价失败!当前不支持出价'])
})

const createBid = (jph: string, dqjpjg: number) => ({ jph, dqjpjg }) as Bid

test.each([
  ['was accepted and then outbid', [createBid('B', 110), createBid('A', 100)], undefined],
  ['was accepted at the lowest allowed price', [createBid('A', 105)], undefined],
  ['did not arrive', [createBid('B', 100)], '没有收到出价结果，请先查看出价记录'],
])(
  'if a bid gets no result, the app checks the bid list: the bid %s',
  async (_, rows, toastText) => {
    const { hall } = await openHall()
    vi.useFakeTimers()
    vi.mocked(enterRoom).mock.lastCall![1].onEntered()
    hall.bid()
    await dialogs[0]!.answer(true)
    expect(hall.state.value).toBe('sent')
    vi.mocked(loadAllBids).mockResolvedValue({ code: 200, rows })
    await vi.advanceTimersByTimeAsync(10_000)
    expect([hall.state.value, currentToast.value?.text]).toEqual(['open', toastText])
    vi.useRealTimers()
  },
)
