import { wgs84ToGcj02 } from '../../src/utils/coordinates'
import { addEntityRegisterRoutes, canEditEntity } from '../core/addEntityRegisterRoutes'
import { answerList } from '../core/listing'
import { type Feature, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { farmInputs } from '../data/farmInputsSamples'
import { classNames, findActivePlantings, plantings } from '../data/farmPlantingsSamples'
import { type FarmLand, farmLand, landOf } from '../data/farmPlots'
import { deleteOrphanTraces, harvests } from '../data/farmTracesSamples'
import { farmWork, inspections, traceSteps } from '../data/farmWorkSamples'

interface Drawing {
  features?: { geometry?: { coordinates?: [number, number][][] } }[]
}

/** Converts the input of either form to the records' format. */
function prepareLand({ KJWZ, files, ...sent }: Partial<FarmLand>): Partial<FarmLand> {
  const corner = (KJWZ as Drawing | null | undefined)?.features?.[0]?.geometry
    ?.coordinates?.[0]?.[0]
  const pictures = Array.isArray(files) ? files.map(String) : undefined
  if (!corner) return { ...sent, ...(pictures && { pictureUrl: pictures }) }
  const [jd, wd] = wgs84ToGcj02(...corner)
  const photos = pictures && { images: pictures, pictureUrl: pictures }
  return { ...sent, ...photos, kjwz: JSON.stringify(KJWZ), jd, wd }
}

const asPlot = (land: FarmLand) => {
  const plantRecords = findActivePlantings(land.id).map((planting) => ({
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

interface PlotBoundRecord {
  dkIds: string
  /** The plantings worked on, one entry per plot. */
  plantRecords?: { dkIds: string }[]
}

function detachPlot(row: PlotBoundRecord, plot: string) {
  row.dkIds = row.dkIds
    .split(',')
    .filter((id) => id !== plot)
    .join()
  row.plantRecords = row.plantRecords?.filter(({ dkIds }) => dkIds !== plot)
}

/** Removes a plot from records; deletes records left without a plot. */
function removePlotFromRows(rows: PlotBoundRecord[], plot: string) {
  for (const row of rows.filter(({ dkIds }) => dkIds.split(',').includes(plot))) {
    detachPlot(row, plot)
    if (!row.dkIds) rows.splice(rows.indexOf(row), 1)
  }
}

/** Serves the land of business entities. The land register and the farm's plot list show the same records. */
export const farmPlots: Feature = (platform) => {
  addEntityRegisterRoutes<FarmLand>(platform, {
    rows: farmLand,
    owner: 'jyztid',
    createdAtField: 'createTime',
    convertInput: prepareLand,
    list: {
      path: '/portal/api/mh/tJyztTdzy/getJyztTdzyListByJyztId',
      entityParam: 'id',
      customFilters: { search: ({ zymc }, text) => zymc.includes(text) },
    },
    add: '/portal/api/mh/tJyztTdzy/addTdzy',
    update: '/portal/api/mh/tJyztTdzy/updateTdzy',
    remove: '/portal/api/mh/tJyztTdzy/:id',
    onRemoved({ id }) {
      for (const rows of [plantings, harvests, farmWork, traceSteps, farmInputs])
        removePlotFromRows(rows, id)
      // Keeps inspections, as the confirmation dialog omits them.
      for (const look of inspections) detachPlot(look, id)
      deleteOrphanTraces()
    },
  })

  platform.get('/portal/api/mh/tJyztTdzy/getListPageByJyztId', (request) => {
    const { businessId, ...asked } = readParams(request)
    const person = requireUser(request)
    if (!canEditEntity(person, businessId)) throw new RequestError('您没有权限查看该经营主体')
    const plots = landOf(businessId)
    const list = {
      customFilters: {
        name: ({ zymc }: FarmLand, text: string) => zymc.includes(text),
        status: ({ id }: FarmLand, status: string) =>
          (findActivePlantings(id).length ? '1' : '0') === status,
      },
    }
    const totalArea = plots.reduce((sum, { scmjm }) => sum + (Number(scmjm) || 0), 0)
    return ok({
      ...(answerList(plots, list, asked, person, asPlot) as object),
      totalArea: Number(totalArea.toFixed(2)),
    })
  })
}
