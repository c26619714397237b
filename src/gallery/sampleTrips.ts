import dayjs from 'dayjs'
import { stateLook, type StateTable } from '@/components/cards/stateLook'
import { imageUrl } from '@/components/media/imageUrl'
import { wait } from '@/utils/wait'

/** Sample order for machine work, as shown on the three sample pages. */
interface Trip {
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

export const tripStates: StateTable = {
  0: stateLook('待审核'),
  1: stateLook('作业中'),
  2: stateLook('已完成'),
  3: stateLook('已退回'),
  4: stateLook('已取消'),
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

const trips: Trip[] = Array.from({ length: 43 }, (_, index) => ({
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

/** Returns rows in the format of the platform's lists. */
export async function getTrips({
  pageNum = 1,
  pageSize = 10,
  kind = '',
  state = '',
  search = '',
}: Record<string, string | number>) {
  await wait(500)
  const matchingTrips = trips.filter(
    (trip) =>
      (!state || trip.state === state) &&
      (!kind || Number(trip.id) % 5 === Number(kind)) &&
      trip.title.includes(String(search)),
  )
  const firstIndex = (Number(pageNum) - 1) * Number(pageSize)
  return {
    code: 200,
    data: {
      rows: matchingTrips.slice(firstIndex, firstIndex + Number(pageSize)),
      total: matchingTrips.length,
    },
  }
}

export async function getTrip(id: string) {
  await wait(400)
  return { code: 200, data: trips.find((trip) => trip.id === id) ?? null }
}

/** Returns the server's response. The form reads from its code whether the trip was accepted. */
export async function bookTrip(trip: { name: string; photos: string }) {
  await wait(800)
  const isKnown = trips.some(({ title }) => title === trip.name)
  return isKnown ? { code: 500, msg: '已经预约过了' } : { code: 200, msg: '' }
}
