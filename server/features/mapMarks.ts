import type { FastifyRequest } from 'fastify'
import { between, chance, pick } from '../data/placesChance'
import { dictionaryTexts } from '../data/dictionariesTexts'
import { outlineOf, positionOf, regionPath, regionsIn, sampleVillage } from '../data/regions'
import { people } from '../people'
import { loggedIn, type Platform } from '../platform'
import { ok } from '../reply'

/** Kinds of places with the group they belong to, the pin they get and a name for one of them. */
const snapshotKinds = [
  ['乡村游', '旅游景点', '旅游景点', '云梯田观景台'],
  ['乡村游', '古树民俗', '古树民俗', '千年香樟'],
  ['乡村游', '乡村体验', '乡村体验', '亲子采摘园'],
  ['乡村购', '主要农产品', '主要农产品', '再生稻米'],
  ['乡村购', '集市作坊', '集市作坊', '老油坊'],
  ['乡村管理', '水库湖河', '水库湖河', '青石水库'],
  ['乡村管理', '学校', '学校', '中心小学'],
  ['乡村食宿', '乡村美食', '乡村美食', '柴火鱼馆'],
  ['乡村食宿', '乡村民宿', '乡村住宿', '竹里民宿'],
] as const

const entityNames = [
  '青禾种植专业合作社',
  '溪谷家庭农场',
  '丰年农机服务队',
  '山外茶业有限公司',
  '谷雨果园',
]
const entityKinds = [...dictionaryTexts['经营主体类型']!.matchAll(/#(\d+)/g)].map(([, id]) => id!)

const villages = regionsIn(regionPath(sampleVillage.code)[2]).flatMap(regionsIn)

/** Where maps stand at first there is something to see; elsewhere each village has a place or two. */
const spots = [
  ...Array.from({ length: 14 }, () => ({
    village: sampleVillage,
    middle: [112.95, 28.2],
    reach: 0.008,
  })),
  ...[...villages, ...villages].map((village) => ({
    village,
    middle: positionOf(village),
    reach: 0.02,
  })),
].map(({ village, middle, reach }, index) => {
  const near = (axis: number, id: string) =>
    Number((middle[axis]! + between(-reach, reach, axis, id)).toFixed(6))
  const placed = (firstId: bigint) => {
    const id = String(firstId + BigInt(index))
    return { id, jd: near(0, id), wd: near(1, id) }
  }
  return { village, placed }
})

const snapshots = spots.map(({ village, placed }, index) => {
  const place = placed(1850000000000000000n)
  const { id } = place
  const [clapType, clapLowLevel, iconName, name] = pick(snapshotKinds, id)
  return {
    ...place,
    name: village.name + name,
    sight: name,
    clapType,
    clapLowLevel,
    iconName,
    userId: people[index % people.length]!.userId,
    file: chance('photo', id) < 0.85 ? JSON.stringify([`/images/photos/${id}.jpg`]) : '[]',
    collectNum: Math.floor(90 * chance('collected', id)),
    commentNum: Math.floor(40 * chance('comments', id)),
    comprehensiveVo: Math.floor(5 * chance('stars', id)) + 1,
    publishTime: '2025-03-12 09:30:00',
  }
})

const entities = spots.map(({ village, placed }) => {
  const place = placed(1760000000000001000n)
  const { id } = place
  const jyztmc = village.name + pick(entityNames, id)
  return {
    ...place,
    jyztmc,
    sight: jyztmc,
    iconName: '经营主体',
    xz: pick(entityKinds, id),
    url: chance('picture', id) < 0.6 ? `/images/photos/${id}.jpg` : '',
    viewNum: Math.floor(900 * chance('views', id)),
  }
})

type Corner = [number, number]
interface View {
  pageSize?: number
  /** North-west and south-east corner. */
  range?: [Corner, Corner] | []
}

/** The rows that lie in the map's view, and as many of them as it asks for. */
function inView<Row extends { jd: number; wd: number }>(
  rows: Row[],
  { range, pageSize = 20 }: View,
) {
  const [[west, north], [east, south]] = range?.length
    ? range
    : [
        [-180, 90],
        [180, -90],
      ]
  const found = rows.filter(({ jd, wd }) => jd >= west && jd <= east && wd <= north && wd >= south)
  return ok({ rows: found.slice(0, pageSize), total: found.length })
}

const all = <Row>(rows: Row[]) => ok({ rows, total: rows.length })

/** The points that maps draw, spread over the villages of the first county. */
export function mapMarks(platform: Platform) {
  platform.post('/brenu/api/tClapInfo/selectByNameIconNoLogin', ({ body }) => {
    const view = body as View & Partial<Record<string, string>>
    const { name, currentLevel, nextLevel, specialSort } = view
    const found = snapshots.filter(
      (row) =>
        (!name || row.name.includes(name)) &&
        (!currentLevel || row.clapType === currentLevel) &&
        (!nextLevel || row.clapLowLevel === nextLevel),
    )
    const order = orders[specialSort ?? '']
    return inView(order ? found.sort((a, b) => b[order] - a[order]) : found, view)
  })

  const own = (request: FastifyRequest) => {
    const { userId } = loggedIn(request)
    return snapshots.filter((row) => row.userId === userId)
  }
  platform.post('/brenu/api/tClapInfo/selectByNameIcon', (request) => all(own(request)))
  platform.post('/brenu/api/tClapInfo/selectByCollectIcon', (request) => {
    const { userId } = loggedIn(request)
    return all(snapshots.filter(({ id }) => chance('collects', userId, id) < 0.08))
  })

  const outlines = villages.map((village) => ({
    id: village.code,
    rangeArray: JSON.stringify(outlineOf(village)),
  }))
  platform.get('/brenu/api/tClapInfo/getAllRangeArray', () => ok(outlines))
  platform.get('/brenu/api/tClapInfo/getMyAllRangeArray', (request) => {
    const { district } = loggedIn(request)
    return ok(outlines.filter(({ id }) => id === district))
  })

  platform.post('/portal/api/mh/tJyglJyzt/getBusinessMapIcon', ({ body }) => {
    const view = body as View & { xz?: string; sort?: string }
    const found = entities.filter((row) => !view.xz || row.xz === view.xz)
    return inView(view.sort ? found.sort((a, b) => b.viewNum - a.viewNum) : found, view)
  })
}

const orders: Partial<Record<string, 'commentNum' | 'collectNum' | 'comprehensiveVo'>> = {
  comment: 'commentNum',
  collect: 'collectNum',
  good: 'comprehensiveVo',
}
