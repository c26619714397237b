import dayjs from 'dayjs'
import { getStateLook, type StateTable } from '@/components/cards/stateLook'
import { imageUrl } from '@/components/media/imageUrl'
import { wait } from '@/utils/wait'

/** Sample booking of a farm machine, for the sample pages with a list, a form and details. */
interface Booking {
  id: string
  title: string
  photo: string
  place: string
  phone: string
  /** Area in mu. */
  area: string
  price: string
  state: string
  reason?: string
  createTime: string
  remark: string
}

export const bookingStates: StateTable = {
  0: getStateLook('待审核'),
  1: getStateLook('作业中'),
  2: getStateLook('已完成'),
  3: getStateLook('已退回'),
  4: getStateLook('已取消'),
}

export const kinds = ['耕地', '插秧', '植保飞防', '收割', '烘干'].map((text, index) => ({
  text,
  value: String(index),
}))

export const photos = ['terraces', 'paddy', 'orchard', 'river'].map((name) =>
  imageUrl(`photos/${name}-1.jpg`),
)

const places = [
  '安县桑枣镇红牌村三组水口边大田',
  '青云镇',
  '石牛镇大坪村合作社东侧连片高标准农田二期',
]

const bookings: Booking[] = Array.from({ length: 43 }, (_, index) => ({
  id: String(index),
  title: `${places[index % 3]!.slice(0, 3 + (index % 4) * 4)}${kinds[index % 5]!.text}预约`,
  photo: index % 4 === 3 ? '' : (photos[index % 4] ?? ''),
  place: places[index % 3]!,
  phone: '13800000003',
  area: (12.5 + index * 3.25).toFixed(2),
  price: index % 7 === 6 ? '面议' : String(80 + index * 5),
  state: String(index % 5),
  reason: index % 5 === 3 ? '地块照片不清楚，请在白天重新拍摄后再提交。' : undefined,
  createTime: dayjs()
    .subtract(index * 9, 'hour')
    .format('YYYY-MM-DD HH:mm'),
  remark: '田块靠近村道，机器可以直接下田；东侧有一根电线杆，作业时请注意避让。',
}))

/** Returns a page of rows in the same format as the server's lists. */
export async function getBookings({
  pageNum = 1,
  pageSize = 10,
  kind = '',
  state = '',
  search = '',
}: Record<string, string | number>) {
  await wait(500)
  const matchingBookings = bookings.filter(
    (booking) =>
      (!state || booking.state === state) &&
      (!kind || Number(booking.id) % 5 === Number(kind)) &&
      booking.title.includes(String(search)),
  )
  const firstIndex = (Number(pageNum) - 1) * Number(pageSize)
  return {
    code: 200,
    data: {
      rows: matchingBookings.slice(firstIndex, firstIndex + Number(pageSize)),
      total: matchingBookings.length,
    },
  }
}

export async function getBooking(id: string) {
  await wait(400)
  return { code: 200, data: bookings.find((booking) => booking.id === id) ?? null }
}

/** Returns a reply like the server's. Its `code` tells the form whether the booking was accepted. */
export async function addBooking(booking: { name: string; photos: string }) {
  await wait(800)
  const isKnown = bookings.some(({ title }) => title === booking.name)
  return isKnown ? { code: 500, msg: '已经预约过了' } : { code: 200, msg: '' }
}
