import type { Person } from '../core/people'
import { type Feature, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { dictionary } from '../data/dictionaries'
import { farmInputs, inputClasses } from '../data/farmInputsSamples'
import { classNames, type FarmPlanting, hasCommonId, plantings } from '../data/farmPlantingsSamples'
import { farmLand, plotNames } from '../data/farmPlots'
import { type FarmWork, farmWork, inspections, traceSteps } from '../data/farmWorkSamples'
import { farmRegister, requireOwnPlots } from './farmRegister'

const plotFilter = { dkIds: (row: { dkIds: string }, ids: string) => hasCommonId(row.dkIds, ids) }

const withPlotNames = <Row extends { dkIds: string }>(row: Row) => ({
  ...row,
  dkIdsStr: plotNames(row.dkIds),
})

function areaOf(ids: string) {
  const plots = farmLand.filter(({ id }) => hasCommonId(ids, id))
  return Number(plots.reduce((sum, { scmjm }) => sum + (Number(scmjm) || 0), 0).toFixed(2))
}

const showPlanting = (planting: FarmPlanting) => ({
  ...withPlotNames(planting),
  ...classNames(planting.classify),
  dkTotalArea: areaOf(planting.dkIds),
})

function preparePlanting(sent: Partial<FarmPlanting>) {
  if (sent.dkIds && Number(sent.plantArea) > areaOf(sent.dkIds))
    throw new RequestError('种养面积大于地块总面积', 206)
  return requireOwnPlots(sent)
}

export const showWork = (work: FarmWork) => ({
  ...withPlotNames(work),
  plantRecords: work.plantRecords.map(withPlotNames),
  classifyStr:
    dictionary('经营主体农事类型').find(({ dictCode }) => dictCode === work.classify)?.label ?? '',
  image: work.pictures[0] ?? '',
})

/** Takes the plots from the plantings, if these were sent. */
const prepareWork = (sent: Partial<FarmWork>): Partial<FarmWork> =>
  requireOwnPlots(
    sent.plantRecords
      ? {
          ...sent,
          dkIds: [...new Set(sent.plantRecords.flatMap(({ dkIds }) => dkIds.split(',')))].join(),
        }
      : sent,
  )

const getCreatorField = ({ realName }: Person) => ({ createUserStr: realName })

/** Serves a farm's plantings, work, inspections and inputs. */
export const farmRecords: Feature = (platform) => {
  const plantingResource = farmRegister<FarmPlanting>(platform, 'tJyztPlantRecord', {
    rows: plantings,
    createdAtField: 'createTime',
    serverFields: () => ({ endFlag: 0 }),
    convertInput: preparePlanting,
    show: showPlanting,
    list: { exactFilters: ['endFlag'], textFilters: ['name'], customFilters: plotFilter },
    serves: ['update'],
  })
  // Only ends the planting.
  platform.delete('/portal/api/app/tJyztPlantRecord/:id', (request) => {
    plantingResource.requireEditable(request).endFlag = 1
    return ok()
  })

  farmRegister<FarmWork>(platform, 'tJyztFarming', {
    rows: farmWork,
    serverFields: getCreatorField,
    convertInput: prepareWork,
    show: showWork,
    list: { exactFilters: ['classify'], customFilters: plotFilter },
    serves: ['detail', 'update', 'remove'],
  })
  farmRegister<FarmWork>(platform, 'tJyztTraceSourceFarming', {
    rows: traceSteps,
    serverFields: getCreatorField,
    convertInput: prepareWork,
    show: showWork,
  })
  platform.get('/portal/api/app/tJyztTraceSourceFarming/getListByPlantId/:id', (request) => {
    const planting = plantingResource.requireEditable(request)
    const list = traceSteps.filter(({ plantRecords }) =>
      plantRecords.some(({ id }) => id === planting.id),
    )
    return ok({ list: list.map(showWork), plantRecords: showPlanting(planting) })
  })

  farmRegister<(typeof inspections)[number]>(platform, 'tJyztSee', {
    rows: inspections,
    convertInput: requireOwnPlots,
    show: withPlotNames,
    list: { customFilters: plotFilter },
    serves: ['detail', 'update', 'remove'],
  })

  farmRegister<(typeof farmInputs)[number]>(platform, 'tJyztMyProduct', {
    rows: farmInputs,
    convertInput: requireOwnPlots,
    show(input) {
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
    serves: ['update', 'remove'],
  })
  platform.get('/portal/api/admin/tJyztProductType/getTree', (request) => {
    requireUser(request)
    const { id } = readParams(request)
    const subclasses = inputClasses.flatMap(({ children }) => children)
    const withoutMaterials = inputClasses.map((parent) => ({
      ...parent,
      children: parent.children.map((child) => ({ ...child, children: [] })),
    }))
    return ok(id ? (subclasses.find((known) => known.id === id)?.children ?? []) : withoutMaterials)
  })
}
