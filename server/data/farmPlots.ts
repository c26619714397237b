import { wgs84ToGcj02 } from '../../src/utils/coordinates'
import { dictEntry } from './dictionaries'
import { entities, type SampleEntity } from './entities'
import { createFieldDrawing, fieldsAround } from './farmPlotShapes'
import { type Sample, samples } from './samples'
import { pick } from './seededRandom'

/** A plot of the farm, or other land. Each kind has its own form, which leaves other fields empty. */
export interface FarmLand {
  id: string
  jyztid: string
  /** Name, area in mu. */
  zymc: string
  scmjm: number | string
  landType: string
  address: string
  /** Position, GCJ-02. */
  jd: number | string
  wd: number | string
  /** Drawing as JSON text, WGS-84; empty if there is none. */
  kjwz: string
  images?: string[]
  /** Attachments: for a plot its photo. */
  pictureUrl: string[]
  createTime: string
  [field: string]: unknown
}

/** Number of plots of the sample accounts' farms, by entity id. One farm has many small terraces. */
const farmSizes: Record<string, number> = {
  '1760000000000000002': 9,
  '1760000000000000003': 42,
  '1760000000000000013': 200,
}
const farms = entities.filter(({ id }) => farmSizes[id])

const placeNames = '溪边 村口 屋后 山脚 渠东 渠西 桥头 塘边 坳上 樟树 石坝 井头 祠堂 晒谷坪'.split(
  ' ',
)
const fieldKinds = [
  { name: '大田', landType: '水田', photo: 'paddy' },
  { name: '长丘', landType: '水田', photo: 'terraces' },
  { name: '秧田', landType: '水田', photo: 'paddy' },
  { name: '菜地', landType: '水浇地', photo: 'terraces' },
  { name: '果园', landType: '果园', photo: 'orchard' },
  { name: '旱土', landType: '旱地', photo: 'terraces' },
  { name: '鱼塘', landType: '坑塘水面', photo: 'river' },
]

/** Returns a choice as the plot form stores it: label and code. */
const createChoice = (field: string, dictionary: string, label: string) => ({
  [field]: label,
  [`${field}Code`]: dictEntry(dictionary, label).dictCode,
})

/** Returns the photo of a plot. Some plots have none. */
const photoOf = (some: Sample, photo: string) =>
  some.often(0.8) ? some.photos(`photos/${photo}`) : []

function createPlots(farm: SampleEntity): FarmLand[] {
  const boxes = fieldsAround([farm.jd, farm.wd], farmSizes[farm.id]!, farm.id)
  return samples(`plot ${farm.id}`, boxes.length, (some) => {
    const { name, landType, photo } = pick(fieldKinds, farm.id, some.index)
    const round = Math.floor(some.index / placeNames.length)
    const drawing = createFieldDrawing(boxes[some.index]!, some.index, some.id)
    const [jd, wd] = wgs84ToGcj02(...drawing.features[0]!.geometry.coordinates[0]![0]!)
    const images = photoOf(some, photo)
    return {
      id: some.id,
      jyztid: farm.id,
      zymc: placeNames[some.index % placeNames.length]! + name + (round ? `${round + 1}号` : ''),
      ...createChoice('landType', '土地类型', landType),
      ...createChoice('zyxz', '资源性质', some.pick(['承包地', '集体资源资产'])),
      ...createChoice('zyly', '资源来源', some.pick(['自有', '流转而来'])),
      landType,
      address: `${farm.addr}${some.number(1, 12)}组`,
      scmjm: Number(drawing.area),
      kjwz: JSON.stringify(drawing),
      jd,
      wd,
      images,
      pictureUrl: images,
      createTime: some.time(),
    }
  })
}

const landKinds = [
  [
    '后山经济林',
    '林地',
    '148',
    '茅坡与县界之间的整片山场，坡度平缓，修有两条作业道，通车通电，适合油茶和杉木间种。',
  ],
  ['老粮站晒谷场', '设施农用地', '147', '水泥地坪，靠近村道，可晾晒和停放农机。'],
  ['流转水田一区', '水田', '149', ''],
  ['楠竹坡', '林地', '149', '楠竹成片，每年可采笋。'],
  [
    '萱浦乡栎垸村与楸渡乡枫坪村交界处集体预留机动地及附属沟渠道路（含两座提灌站）',
    '旱地',
    '150',
    '连片平整，有提灌站。',
  ],
  ['荒滩地', '草地', '148', ''],
] as const

/** Land that was entered by hand, some of it leased from others. */
const lands = farms.flatMap((farm) =>
  samples(`land ${farm.id}`, 14, (some): FarmLand => {
    const [name, landType, zyxz, zyms] = landKinds[some.index % landKinds.length]!
    const isLeased = some.often(0.5)
    const [jd, wd] = wgs84ToGcj02(
      farm.jd + some.number(-0.01, 0.01, 6),
      farm.wd + some.number(-0.01, 0.01, 6),
    )
    const border = [
      [jd - 0.0012, wd - 0.0008],
      [jd + 0.0014, wd - 0.0011],
      [jd + 0.0011, wd + 0.001],
      [jd - 0.0009, wd + 0.0007],
    ]
    return {
      id: some.id,
      jyztid: farm.id,
      zymc: name,
      landType,
      zyxz,
      zyms,
      zyly: isLeased ? '流转而来' : '自有',
      tdyt: some.pick(['种植', '养殖', '其他']),
      address: `${farm.addr}${some.number(1, 12)}组`,
      scmjm: some.number(2, 160, 1),
      kjwz: '',
      jd,
      wd,
      rangeArray: some.often(0.6) ? border : [],
      dongzhi: '村道',
      xizhi: '水渠',
      nanzhi: some.pick(['田埂', '小溪']),
      beizhi: '山脚',
      lzqxq: isLeased ? some.day(-some.number(200, 900)) : '',
      lzqxz: isLeased ? some.day(some.number(300, 3000)) : '',
      certificateType: some.pick(['土地承包经营权证', '林权证', '']),
      certificateNumber: some.often(0.6)
        ? `云禾农地承包权2021第${some.number(10000, 99999)}号`
        : '',
      holderNum: some.number(1, 6),
      isPermanentBasicLand: some.pick([0, 1, '']),
      isHighLand: some.pick([0, 1, '']),
      ...(isLeased && {
        transName: '栎垸村股份经济合作社',
        transAddress: farm.addr,
        transContacts: some.name(),
        transCellphone: some.phone(),
      }),
      images: photoOf(some, 'terraces'),
      pictureUrl: some.often(0.5) ? some.photos('photos/village', some.number(1, 3)) : [],
      createTime: some.day(-3 * some.index - 1, 'YYYY-MM-DD HH:mm:ss'),
    }
  }),
)

/** Newest first. */
export const farmLand = [...farms.flatMap(createPlots), ...lands].sort((a, b) =>
  b.createTime.localeCompare(a.createTime),
)

export const landOf = (entity: unknown) => farmLand.filter(({ jyztid }) => jyztid === entity)

/** Converts ids joined by "," to names joined in the same way. */
export const plotNames = (ids = '') =>
  ids
    .split(',')
    .flatMap((id) => farmLand.find((land) => land.id === id)?.zymc ?? [])
    .join()
