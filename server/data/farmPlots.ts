import { wgs84ToGcj02 } from '../../src/utils/coordinates'
import { findDictEntry } from './dictionaries'
import { entities, type SampleEntity } from './entities'
import { createFieldDrawing, fieldsAround } from './farmPlotShapes'
import { createSamples, type Sample } from './samples'
import { pick } from './seededRandom'

/** A plot of a farm, or other land of its entity. The two have different forms, which leave different fields empty. */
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
  /** Drawn outline as GeoJSON text, WGS-84. Empty if there is none. */
  kjwz: string
  images?: string[]
  /** Attachments. For a new plot, the same photos as in `images`. */
  pictureUrl: string[]
  createTime: string
  [field: string]: unknown
}

/** Number of plots of the sample accounts' farms, by entity id. */
const plotCounts: Record<string, number> = {
  '1760000000000000002': 9,
  '1760000000000000003': 42,
  '1760000000000000013': 200,
}
const farms = entities.filter(({ id }) => plotCounts[id])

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

/** Returns a selected dictionary entry as the plot form stores it: its label, and in another field its code. */
const createChoice = (field: string, dictionary: string, label: string) => ({
  [field]: label,
  [`${field}Code`]: findDictEntry(dictionary, label).dictCode,
})

/** Returns the photo of a plot. Some plots have none. */
const photoOf = (sample: Sample, photo: string) =>
  sample.withProbability(0.8) ? sample.photos(`photos/${photo}`) : []

function createPlots(farm: SampleEntity): FarmLand[] {
  const boxes = fieldsAround([farm.jd, farm.wd], plotCounts[farm.id]!, farm.id)
  return createSamples(`plot ${farm.id}`, boxes.length, (sample) => {
    const { name, landType, photo } = pick(fieldKinds, farm.id, sample.index)
    const round = Math.floor(sample.index / placeNames.length)
    const drawing = createFieldDrawing(boxes[sample.index]!, sample.index, sample.id)
    const [jd, wd] = wgs84ToGcj02(...drawing.features[0]!.geometry.coordinates[0]![0]!)
    const images = photoOf(sample, photo)
    return {
      id: sample.id,
      jyztid: farm.id,
      zymc: placeNames[sample.index % placeNames.length]! + name + (round ? `${round + 1}号` : ''),
      ...createChoice('landType', '土地类型', landType),
      ...createChoice('zyxz', '资源性质', sample.pick(['承包地', '集体资源资产'])),
      ...createChoice('zyly', '资源来源', sample.pick(['自有', '流转而来'])),
      landType,
      address: `${farm.addr}${sample.number(1, 12)}组`,
      scmjm: Number(drawing.area),
      kjwz: JSON.stringify(drawing),
      jd,
      wd,
      images,
      pictureUrl: images,
      createTime: sample.time(),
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

/** Other land of the farms, some of it leased. */
const otherLands = farms.flatMap((farm) =>
  createSamples(`land ${farm.id}`, 14, (sample): FarmLand => {
    const [name, landType, zyxz, zyms] = landKinds[sample.index % landKinds.length]!
    const isLeased = sample.withProbability(0.5)
    const [jd, wd] = wgs84ToGcj02(
      farm.jd + sample.number(-0.01, 0.01, 6),
      farm.wd + sample.number(-0.01, 0.01, 6),
    )
    const outline = [
      [jd - 0.0012, wd - 0.0008],
      [jd + 0.0014, wd - 0.0011],
      [jd + 0.0011, wd + 0.001],
      [jd - 0.0009, wd + 0.0007],
    ]
    return {
      id: sample.id,
      jyztid: farm.id,
      zymc: name,
      landType,
      zyxz,
      zyms,
      zyly: isLeased ? '流转而来' : '自有',
      tdyt: sample.pick(['种植', '养殖', '其他']),
      address: `${farm.addr}${sample.number(1, 12)}组`,
      scmjm: sample.number(2, 160, 1),
      kjwz: '',
      jd,
      wd,
      rangeArray: sample.withProbability(0.6) ? outline : [],
      dongzhi: '村道',
      xizhi: '水渠',
      nanzhi: sample.pick(['田埂', '小溪']),
      beizhi: '山脚',
      lzqxq: isLeased ? sample.day(-sample.number(200, 900)) : '',
      lzqxz: isLeased ? sample.day(sample.number(300, 3000)) : '',
      certificateType: sample.pick(['土地承包经营权证', '林权证', '']),
      certificateNumber: sample.withProbability(0.6)
        ? `云禾农地承包权2021第${sample.number(10000, 99999)}号`
        : '',
      holderNum: sample.number(1, 6),
      isPermanentBasicLand: sample.pick([0, 1, '']),
      isHighLand: sample.pick([0, 1, '']),
      ...(isLeased && {
        transName: '栎垸村股份经济合作社',
        transAddress: farm.addr,
        transContacts: sample.name(),
        transCellphone: sample.phone(),
      }),
      images: photoOf(sample, 'terraces'),
      pictureUrl: sample.withProbability(0.5)
        ? sample.photos('photos/village', sample.number(1, 3))
        : [],
      createTime: sample.day(-3 * sample.index - 1, 'YYYY-MM-DD HH:mm:ss'),
    }
  }),
)

/** Plots and other land of all farms. Newest first. */
export const farmLandRecords = [...farms.flatMap(createPlots), ...otherLands].sort((a, b) =>
  b.createTime.localeCompare(a.createTime),
)

export const landOf = (entityId: unknown) =>
  farmLandRecords.filter(({ jyztid }) => jyztid === entityId)

/** Converts ids of plots, joined by ",", to names joined in the same way. */
export const toPlotNames = (ids = '') =>
  ids
    .split(',')
    .flatMap((id) => farmLandRecords.find((land) => land.id === id)?.zymc ?? [])
    .join()
