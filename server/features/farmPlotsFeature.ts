import { wgs84ToGcj02 } from '../../src/utils/coordinates'
import { addEntityRegisterRoutes, canEditEntity } from '../core/addEntityRegisterRoutes'
import { createListData } from '../core/listing'
import { type Feature, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { farmInputs } from '../data/farmInputsSamples'
import { findActivePlantings, getClassNames, plantings } from '../data/farmPlantingsSamples'
import { type FarmLand, farmLandRecords, landOf } from '../data/farmPlots'
import { deleteOrphanTraces, harvests } from '../data/farmTracesSamples'
import { farmWork, inspections, traceSteps } from '../data/farmWorkSamples'

interface Drawing {
  features?: { geometry?: { coordinates?: [number, number][][] } }[]
}

/** Converts the data of either form, the land register's or the farm's plot form, to a stored record. */
function toStoredLand({ KJWZ, files, ...otherFields }: Partial<FarmLand>): Partial<FarmLand> {
  const firstCorner = (KJWZ as Drawing | null | undefined)?.features?.[0]?.geometry
    ?.coordinates?.[0]?.[0]
  const pictures = Array.isArray(files) ? files.map(String) : undefined
  if (!firstCorner) return { ...otherFields, ...(pictures && { pictureUrl: pictures }) }
  const [jd, wd] = wgs84ToGcj02(...firstCorner)
  const photos = pictures && { images: pictures, pictureUrl: pictures }
  return { ...otherFields, ...photos, kjwz: JSON.stringify(KJWZ), jd, wd }
}

const toPlotOutput = (land: FarmLand) => {
  const plantRecords = findActivePlantings(land.id).map((planting) => ({
    ...planting,
    ...getClassNames(planting.classify),
  }))
  return {
    ...land,
    status: plantRecords.length ? 1 : 0,
    picUrl: land.images?.[0] ?? '',
    plantRecords,
  }
}

interface RecordWithPlots {
  dkIds: string
  /** The plantings that the record refers to, with a separate entry for each plot. */
  plantRecords?: { dkIds: string }[]
}

function detachPlot(row: RecordWithPlots, plotId: string) {
  row.dkIds = row.dkIds
    .split(',')
    .filter((id) => id !== plotId)
    .join()
  row.plantRecords = row.plantRecords?.filter(({ dkIds }) => dkIds !== plotId)
}

/** Removes a plot from records; deletes records left without a plot. */
function removePlotFromRows(rows: RecordWithPlots[], plotId: string) {
  for (const row of rows.filter(({ dkIds }) => dkIds.split(',').includes(plotId))) {
    detachPlot(row, plotId)
    if (!row.dkIds) rows.splice(rows.indexOf(row), 1)
  }
}

/** Serves the land of business entities. The land register and the farm's plot list show the same records. */
export const addFarmPlotRoutes: Feature = (platform) => {
  addEntityRegisterRoutes<FarmLand>(platform, {
    rows: farmLandRecords,
    owner: 'jyztid',
    createdAtField: 'createTime',
    convertInput: toStoredLand,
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
      // Keeps inspections without a plot: the app's confirmation dialog doesn't mention that they would be deleted.
      for (const inspection of inspections) detachPlot(inspection, id)
      deleteOrphanTraces()
    },
  })

  platform.get('/portal/api/mh/tJyztTdzy/getListPageByJyztId', (request) => {
    const { businessId, ...listParams } = readParams(request)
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
      ...(createListData(plots, list, listParams, person, toPlotOutput) as object),
      totalArea: Number(totalArea.toFixed(2)),
    })
  })
}
