import type { Person } from '../core/people'
import { type Feature, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { getDictionary } from '../data/dictionaries'
import { farmInputs, inputClasses } from '../data/farmInputsSamples'
import {
  type FarmPlanting,
  getClassNames,
  hasCommonId,
  plantings,
} from '../data/farmPlantingsSamples'
import { farmLandRecords, toPlotNames } from '../data/farmPlots'
import { type FarmWork, farmWork, inspections, traceSteps } from '../data/farmWorkSamples'
import { addFarmRegisterRoutes, requireOwnPlots } from './farmRegister'

const plotFilter = { dkIds: (row: { dkIds: string }, ids: string) => hasCommonId(row.dkIds, ids) }

const withPlotNames = <Row extends { dkIds: string }>(row: Row) => ({
  ...row,
  dkIdsStr: toPlotNames(row.dkIds),
})

/** Returns the total area of plots; undefined if that of any plot is missing or invalid. */
function areaOf(plotIds: string) {
  const plots = farmLandRecords.filter(({ id }) => hasCommonId(plotIds, id))
  const areas = plots.map(({ scmjm }) => Number(scmjm))
  if (!areas.every((area) => area > 0)) return undefined
  return Number(areas.reduce((sum, area) => sum + area, 0).toFixed(2))
}

const toPlantingOutput = (planting: FarmPlanting) => ({
  ...withPlotNames(planting),
  ...getClassNames(planting.classify),
  dkTotalArea: areaOf(planting.dkIds),
})

function validatePlanting(input: Partial<FarmPlanting>) {
  if (input.dkIds && Number(input.plantArea) > (areaOf(input.dkIds) ?? Infinity))
    throw new RequestError('种养面积大于地块总面积', 206)
  return requireOwnPlots(input)
}

export const toWorkOutput = (work: FarmWork) => ({
  ...withPlotNames(work),
  plantRecords: work.plantRecords.map(withPlotNames),
  classifyStr:
    getDictionary('经营主体农事类型').find(({ dictCode }) => dictCode === work.classify)?.label ??
    '',
  image: work.pictures[0] ?? '',
})

/** Converts work for storage. If it belongs to plantings, their plots become those of the work. */
function toStoredWork({ plantRecords = [], ...input }: Partial<FarmWork>): Partial<FarmWork> {
  const isOwnPlanting = ({ id }: { id: string }) =>
    plantings.some((planting) => planting.id === id && planting.jyztId === input.jyztId)
  if (!plantRecords.every(isOwnPlanting)) throw new RequestError('种养记录不存在', 206)
  const plotIds = new Set(plantRecords.flatMap(({ dkIds }) => dkIds.split(',')))
  return requireOwnPlots({
    ...input,
    plantRecords,
    ...(plotIds.size && { dkIds: [...plotIds].join() }),
  })
}

const getCreatorField = ({ realName }: Person) => ({ createUserStr: realName })

/** Serves a farm's plantings, work, inspections and inputs. */
export const addFarmRecordRoutes: Feature = (platform) => {
  const plantingResource = addFarmRegisterRoutes<FarmPlanting>(platform, 'tJyztPlantRecord', {
    rows: plantings,
    createdAtField: 'createTime',
    serverFields: () => ({ endFlag: 0 }),
    convertInput: validatePlanting,
    convertOutput: toPlantingOutput,
    list: { exactFilters: ['endFlag'], textFilters: ['name'], customFilters: plotFilter },
    extraRoutes: ['update'],
  })
  // Deleting a planting only marks it as ended.
  platform.delete('/portal/api/app/tJyztPlantRecord/:id', (request) => {
    plantingResource.requireEditable(request).endFlag = 1
    return ok()
  })

  addFarmRegisterRoutes<FarmWork>(platform, 'tJyztFarming', {
    rows: farmWork,
    serverFields: getCreatorField,
    convertInput: toStoredWork,
    convertOutput: toWorkOutput,
    list: { exactFilters: ['classify'], customFilters: plotFilter },
    extraRoutes: ['detail', 'update', 'remove'],
  })
  addFarmRegisterRoutes<FarmWork>(platform, 'tJyztTraceSourceFarming', {
    rows: traceSteps,
    serverFields: getCreatorField,
    convertInput: toStoredWork,
    convertOutput: toWorkOutput,
  })
  platform.get('/portal/api/app/tJyztTraceSourceFarming/getListByPlantId/:id', (request) => {
    const planting = plantingResource.requireEditable(request)
    const list = traceSteps.filter(({ plantRecords }) =>
      plantRecords.some(({ id }) => id === planting.id),
    )
    return ok({ list: list.map(toWorkOutput), plantRecords: toPlantingOutput(planting) })
  })

  addFarmRegisterRoutes<(typeof inspections)[number]>(platform, 'tJyztSee', {
    rows: inspections,
    convertInput: requireOwnPlots,
    convertOutput: withPlotNames,
    list: { customFilters: plotFilter },
    extraRoutes: ['detail', 'update', 'remove'],
  })

  addFarmRegisterRoutes<(typeof farmInputs)[number]>(platform, 'tJyztMyProduct', {
    rows: farmInputs,
    convertInput: requireOwnPlots,
    convertOutput(input) {
      const parent = inputClasses.find(({ id }) => id === input.cpfl)
      const subclass = parent?.children.find(({ id }) => id === input.pz)
      return {
        ...withPlotNames(input),
        classifyName: subclass?.name ?? parent?.name ?? '',
        productTypeVo: {
          classifyVo1: parent?.name ?? '',
          classifyVo2: subclass?.name ?? '',
          classify1: input.cpfl,
          classify2: input.pz,
        },
      }
    },
    list: { exactFilters: ['classifyId'] },
    extraRoutes: ['update', 'remove'],
  })
  platform.get('/portal/api/admin/tJyztProductType/getTree', (request) => {
    requireUser(request)
    const { id } = readParams(request)
    const subclasses = inputClasses.flatMap(({ children }) => children)
    const withoutMaterials = inputClasses.map((parent) => ({
      ...parent,
      children: parent.children.map((child) => ({ ...child, children: [] })),
    }))
    return ok(
      id ? (subclasses.find((subclass) => subclass.id === id)?.children ?? []) : withoutMaterials,
    )
  })
}
