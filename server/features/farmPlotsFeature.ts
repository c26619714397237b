import { wgs84_to_gcj02 } from '../../src/utils/coordinates'
import { entityRegister, mayKeep } from '../core/entityRegister'
import { answerList } from '../core/listing'
import { type Feature, loggedIn, textsOf } from '../core/platform'
import { ok, Refusal } from '../core/reply'
import { farmInputs } from '../data/farmInputsSamples'
import { classNames, growingOn, plantings } from '../data/farmPlantingsSamples'
import { type FarmLand, farmLand, landOf } from '../data/farmPlots'
import { dropTraces, harvests } from '../data/farmTracesSamples'
import { farmWork, inspections, traceSteps } from '../data/farmWorkSamples'

interface Drawing {
  features?: { geometry?: { coordinates?: [number, number][][] } }[]
}

/** What both forms send, as records keep it. */
function taken({ KJWZ, files, ...sent }: Partial<FarmLand>): Partial<FarmLand> {
  const corner = (KJWZ as Drawing | null | undefined)?.features?.[0]?.geometry
    ?.coordinates?.[0]?.[0]
  const pictures = Array.isArray(files) ? files.map(String) : undefined
  if (!corner) return { ...sent, ...(pictures && { pictureUrl: pictures }) }
  const [jd, wd] = wgs84_to_gcj02(...corner)
  const photos = pictures && { images: pictures, pictureUrl: pictures }
  return { ...sent, ...photos, kjwz: JSON.stringify(KJWZ), jd, wd }
}

const asPlot = (land: FarmLand) => {
  const plantRecords = growingOn(land.id).map((planting) => ({
    ...planting,
    ...classNames(planting.classify),
  }))
  return {
    ...land,
    status: plantRecords.length ? 1 : 0,
    picUrl: land.images?.[0] ?? '',
    plantRecords,
  }
}

interface OnPlots {
  dkIds: string
  /** What was worked on, plot by plot. */
  plantRecords?: { dkIds: string }[]
}

function leave(row: OnPlots, plot: string) {
  row.dkIds = row.dkIds
    .split(',')
    .filter((id) => id !== plot)
    .join()
  row.plantRecords = row.plantRecords?.filter(({ dkIds }) => dkIds !== plot)
}

/** What lies on other plots, too, only loses this one. */
function forget(rows: OnPlots[], plot: string) {
  for (const row of rows.filter(({ dkIds }) => dkIds.split(',').includes(plot))) {
    leave(row, plot)
    if (!row.dkIds) rows.splice(rows.indexOf(row), 1)
  }
}

/** The land of business entities: the land register and the farm's plots are two lists of it. */
export const farmPlots: Feature = (platform) => {
  entityRegister<FarmLand>(platform, {
    rows: farmLand,
    owner: 'jyztid',
    time: 'createTime',
    take: taken,
    list: {
      path: '/portal/api/mh/tJyztTdzy/getJyztTdzyListByJyztId',
      entity: 'id',
      where: { search: ({ zymc }, text) => zymc.includes(text) },
    },
    add: '/portal/api/mh/tJyztTdzy/addTdzy',
    update: '/portal/api/mh/tJyztTdzy/updateTdzy',
    remove: '/portal/api/mh/tJyztTdzy/:id',
    removed({ id }) {
      for (const rows of [plantings, harvests, farmWork, traceSteps, farmInputs]) forget(rows, id)
      // Nobody was told that a look at the plot would go with it.
      for (const look of inspections) leave(look, id)
      dropTraces()
    },
  })

  platform.get('/portal/api/mh/tJyztTdzy/getListPageByJyztId', (request) => {
    const { businessId, ...asked } = textsOf(request)
    const person = loggedIn(request)
    if (!mayKeep(person, businessId)) throw new Refusal('您没有权限查看该经营主体')
    const plots = landOf(businessId)
    const list = {
      where: {
        name: ({ zymc }: FarmLand, text: string) => zymc.includes(text),
        status: ({ id }: FarmLand, status: string) => (growingOn(id).length ? '1' : '0') === status,
      },
    }
    const totalArea = plots.reduce((sum, { scmjm }) => sum + (Number(scmjm) || 0), 0)
    return ok({
      ...(answerList(plots, list, asked, person, asPlot) as object),
      totalArea: Number(totalArea.toFixed(2)),
    })
  })
}
