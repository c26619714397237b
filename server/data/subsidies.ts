/*
 * Generates sample subsidy projects, the land plots of certified farmers, and the declarations
 * that link the two. A project's state fixes its dates, and both then steer its declarations. For
 * each declaration, `createDeclaration` asks `plotsOfHolder` for the farmer's plots, copies up to
 * two of them, and derives the area, review state, dates and amount. Plots are created on first
 * request and kept in a map for later calls. Much of the data follows from list positions, so
 * reordering the lists changes it.
 */
import dayjs from 'dayjs'
import { people } from '../core/people'
import { type EntityCertification, entityCertifications } from './entityCertifications'
import { createFieldDrawing, fieldsAround } from './farmPlotShapes'
import { getRegionPath, positionOf, regionByCode } from './regionsSamples'
import { createSamples, type Sample } from './samples'
import { pick, seededRandom } from './seededRandom'

const homeCountyCode = '43010800000000'

export interface Project {
  id: string
  btname: string
  xzqh: string
  /**
   * '0' is open for declarations, '1' is closed and '2' has not started yet.
   */
  sjzt: string
  btsbkssj: string
  btsbjjsj: string
  /**
   * With 1, a declaration lists the holder's plots; with 0, it has only a plot count and a total
   * area.
   */
  dkglFlag: 0 | 1
  /** Subsidy per planted mu, in yuan. */
  rate: number
}

const subsidyKinds = [
  ['早稻集中育秧补贴', 150],
  ['双季稻轮作种植补贴', 175],
  ['油菜扩种补贴', 120],
  ['玉米大豆带状复合种植补贴', 200],
  ['绿肥种植补贴', 60],
  ['再生稻推广补贴', 130],
  ['撂荒地复耕复种补贴', 260],
  ['优质稻订单种植与全程机械化作业示范片建设补贴（含育秧、机插、统防统治）', 180],
] as const
/**
 * States of the first ten projects, by index. Later ones get theirs in `createProject`.
 */
const projectStates = ['0', '0', '0', '0', '0', '2', '1', '1', '1', '1']

function createProject(sample: Sample): Project {
  // Past the list, multiples of 7 have not started and the rest are closed: index 14 gives '2',
  // index 15 gives '1'.
  const sjzt = projectStates[sample.index] ?? (sample.index % 7 === 0 ? '2' : '1')
  const [name, rate] = subsidyKinds[sample.index % subsidyKinds.length]!
  // Day offset of the start, which must agree with the state because the period ends 60 days
  // later. An open project runs from day -20 to day 40. A closed one with index 6 starts on day
  // -222 and ends on day -162.
  const startDay = { 0: -20, 1: -150 - sample.index * 12, 2: 15 }[sjzt] ?? 0
  // Counts how often the list of kinds has been used up, so that repeated names differ: index 8
  // has the same kind as index 0, but is marked as batch 2.
  const round = Math.floor(sample.index / subsidyKinds.length)
  const region = [homeCountyCode, '43010000000000', homeCountyCode, '43020000000000'][
    sample.index % 4
  ]!
  return {
    id: sample.id,
    btname: `${sample.day(startDay, 'YYYY')}年${regionByCode(region)!.name}${name}${round ? `（第${round + 1}批）` : ''}`,
    xzqh: region,
    sjzt,
    btsbkssj: sample.day(startDay, 'YYYY-MM-DD 00:00:00'),
    btsbjjsj: sample.day(startDay + 60, 'YYYY-MM-DD 23:59:59'),
    dkglFlag: sample.index % 3 === 1 ? 0 : 1,
    rate,
  }
}

export const projects = createSamples('subsidy project', 34, createProject)

export interface DeclaredPlot {
  dkbm: string
  dkmj: number
  /**
   * Planted area. Declarations created here never exceed the plot's own area `dkmj`, because they
   * round it down.
   */
  zzmj: number | string
  fileUrl: string
  [field: string]: unknown
}

export interface Declaration {
  id: string
  xmid: string
  createUser: string
  jyztmc: string
  sfzhm: string
  lxdh: string
  xzqh: string
  dkList: DeclaredPlot[]
  dkCount: number | string
  zzArea: number | string
  bzxx: string
  brclUrl: string
  spzt: string
  tjrq: string
  btffje: number
  /**
   * Payment time; empty unless `spzt` is '10'. The amount in `btffje` is filled in for other
   * states too.
   */
  btffsj: string
}

const landTypes = ['水田', '水浇地', '旱地']
const crops = ['早稻', '中稻', '再生稻', '油菜', '玉米']
const placeNames = '溪边 村口 屋后 山脚 渠东 渠西 桥头 塘边 坳上 樟树下 石坝 井头'.split(' ')

/** Returns a plot's outline in one of the land register's GeoJSON formats. The app can't show MultiPolygons. */
function createOutlineGeoJson(
  box: ReturnType<typeof fieldsAround>[number],
  index: number,
  key: string,
) {
  // The index selects the format: 9 gives a MultiPolygon, 2, 6 and 10 give the drawing's type with
  // its features, and the others a bare geometry.
  const drawing = createFieldDrawing(box, index, key)
  const { geometry } = drawing.features[0]!
  if (index === 9) return { type: 'MultiPolygon', coordinates: [geometry.coordinates] }
  return index % 4 === 2 ? { type: drawing.type, features: drawing.features } : geometry
}

function createPlots({ id, name, xzqh, userId }: EntityCertification) {
  const district = people.find((person) => person.userId === userId)?.district ?? xzqh
  // The person's district is used only if its first six digits, the county, match the
  // certification. Otherwise the plots would lie outside the certified region.
  const village = regionByCode(district.startsWith(xzqh.slice(0, 6)) ? district : xzqh)!
  const [east, north] = positionOf(village)
  // The shift to the east depends on the certification's id, so that holders in the same village
  // don't all get the same centre.
  const centre: [number, number] = [east + 0.004 * seededRandom('east', id), north]
  // A plot code joins 12 digits of the village, the last three characters of the holder's id and a
  // number counted from 0001. There are 12 place names, so index 12 reuses the first one with a
  // different ending.
  return fieldsAround(centre, 14, id).map((box, index) => ({
    dkbm: `${village.code.slice(0, 12)}${id.slice(-3)}${String(index + 1).padStart(4, '0')}`,
    dkmc: `${placeNames[index % placeNames.length]}${index < placeNames.length ? '大丘' : '长丘'}`,
    // One plot has no land type, so the app asks the farmer to have the register corrected.
    dklx: index === 11 ? '' : pick(landTypes, id, index),
    zzlx: index % 5 === 4 ? '' : pick(crops, id, index),
    dkmj: Number(createFieldDrawing(box, 0, id).area),
    xzqh: village.code,
    jyztmc: name,
    addr: getRegionPath(village.code)
      .slice(2)
      .map((region) => region.name)
      .join(''),
    geoJson: JSON.stringify(createOutlineGeoJson(box, index, id)),
  }))
}

/**
 * Plots by certification id. Repeated calls return the same array, so callers should copy a plot
 * before changing it, as `createDeclaration` does.
 */
const plotsByHolder = new Map<string, ReturnType<typeof createPlots>>()

/** Returns the plots of a certified farmer. The name and the identity number must match exactly. */
export function plotsOfHolder(name: string, identityNumber: string) {
  const holder = entityCertifications.find(
    (certification) =>
      certification.name === name &&
      certification.sfzhm === identityNumber &&
      certification.shzt === '1',
  )
  // An unknown or uncertified holder is not an error: `createDeclaration` then falls back to a
  // random count and area.
  if (!holder) return []
  const plots = plotsByHolder.get(holder.id) ?? createPlots(holder)
  plotsByHolder.set(holder.id, plots)
  return plots
}

export const formatPlotSummary = (count: number, area: number) =>
  `${count}个地块（${area.toFixed(2)}亩）`

/** Review states of the sample declarations for open projects. None has been paid yet. */
const statesBeforePayment = ['3', '2', '1', '0', '4']
const reviewStates = ['10', '4', '2', '9', '10', '5', '1', '7', '0', '10', '8']

interface Holder {
  userId: string
  name: string
  sfzhm: string
  lxdh: string
  xzqh: string
}

function createDeclaration(
  sample: Sample,
  project: Project,
  holder: Holder,
  projectIndex: number,
): Declaration {
  const holderPlots = plotsOfHolder(holder.name, holder.sfzhm)
  // The register keeps outlines as JSON text, while declarations hold them as parsed objects. The
  // planted area is cut to one decimal, so 3.47 becomes 3.4.
  const plots = project.dkglFlag
    ? holderPlots.slice(0, 2).map(({ geoJson, ...plot }, index) => ({
        ...plot,
        geoJson: JSON.parse(geoJson) as unknown,
        zzmj: Math.floor(plot.dkmj * 10) / 10,
        fileUrl: sample.photos(`photos/paddy-${projectIndex}-${index}`, 3).join(),
      }))
    : []
  const area = plots.length
    ? plots.reduce((sum, { zzmj }) => sum + zzmj, 0)
    : sample.number(3, 60, 1)
  const possibleStates = project.sjzt === '0' ? statesBeforePayment : reviewStates
  // Adding the project's index makes each project start at a different point of the list. For a
  // closed project with index 6, sample 4 gets entry 10, which is '8'.
  const spzt = possibleStates[(projectIndex + sample.index) % possibleStates.length]!
  // Open projects start on day -20 and have at most 14 declarations, so the last one is submitted
  // on day -3, before day 0.
  const submissionDate = dayjs(project.btsbkssj).add(4 + sample.index, 'day')
  // The amount is the area times the rate, in whole yuan: plots of 3.4 and 2.1 mu at a rate of 150
  // give 825.
  return {
    id: sample.id,
    xmid: project.id,
    createUser: holder.userId,
    jyztmc: holder.name,
    sfzhm: holder.sfzhm,
    lxdh: holder.lxdh,
    xzqh: holder.xzqh,
    dkList: plots,
    dkCount: plots.length || sample.number(1, 8),
    zzArea: Number(area.toFixed(2)),
    bzxx: project.dkglFlag ? '其中一块靠近水渠，早稻收割后接着种晚稻。' : '',
    brclUrl: '/images/papers/signature.svg',
    spzt,
    tjrq: submissionDate.format('YYYY-MM-DD 10:20:00'),
    btffje: Math.round(area * project.rate),
    btffsj: spzt === '10' ? submissionDate.add(40, 'day').format('YYYY-MM-DD 15:00:00') : '',
  }
}

const accountHolders = entityCertifications.filter(({ userId, shzt }) => userId && shzt === '1')

/**
 * Subsidy declarations. Each certified entity of the sample accounts has one for every closed project, and one entity
 * also has one for an open project. Every project that has started also has some by invented farmers.
 */
export const declarations = projects.flatMap((project, projectIndex) => {
  if (project.sjzt === '2') return []
  const holders = accountHolders.filter(
    (_, index) => project.sjzt === '1' || (projectIndex === 4 && index === 1),
  )
  // Account holders take the first samples, and invented neighbours fill the remaining 14 or 5.
  // With two holders, project index 6 gets 16 declarations.
  return createSamples(
    `declaration ${project.id}`,
    holders.length + (projectIndex % 3 ? 5 : 14),
    (sample) => {
      const neighbour = {
        userId: '',
        name: sample.name(),
        sfzhm: '430108197006150000',
        lxdh: sample.phone(),
        xzqh: sample.village.code,
      }
      return createDeclaration(sample, project, holders[sample.index] ?? neighbour, projectIndex)
    },
  )
})
