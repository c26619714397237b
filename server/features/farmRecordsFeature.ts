import type { Person } from '../core/people'
import { type Feature, loggedIn, textsOf } from '../core/platform'
import { ok, Refusal } from '../core/reply'
import { dictionary } from '../data/dictionaries'
import { farmInputs, inputClasses } from '../data/farmInputsSamples'
import { classNames, type FarmPlanting, plantings, sharePlot } from '../data/farmPlantingsSamples'
import { farmLand, plotNames } from '../data/farmPlots'
import { type FarmWork, farmWork, inspections, traceSteps } from '../data/farmWorkSamples'
import { farmRegister, onOwnPlots } from './farmRegister'

const onPlots = { dkIds: (row: { dkIds: string }, ids: string) => sharePlot(row.dkIds, ids) }

const withNames = <Row extends { dkIds: string }>(row: Row) => ({
  ...row,
  dkIdsStr: plotNames(row.dkIds),
})

function areaOf(ids: string) {
  const plots = farmLand.filter(({ id }) => sharePlot(ids, id))
  return Number(plots.reduce((sum, { scmjm }) => sum + (Number(scmjm) || 0), 0).toFixed(2))
}

const showPlanting = (planting: FarmPlanting) => ({
  ...withNames(planting),
  ...classNames(planting.classify),
  dkTotalArea: areaOf(planting.dkIds),
})

function takePlanting(sent: Partial<FarmPlanting>) {
  if (sent.dkIds && Number(sent.plantArea) > areaOf(sent.dkIds))
    throw new Refusal('种养面积大于地块总面积', 206)
  return onOwnPlots(sent)
}

export const showWork = (work: FarmWork) => ({
  ...withNames(work),
  plantRecords: work.plantRecords.map(withNames),
  classifyStr:
    dictionary('经营主体农事类型').find(({ dictCode }) => dictCode === work.classify)?.label ?? '',
  image: work.pictures[0] ?? '',
})

/** Takes the plots from the plantings, if these were sent. */
const takeWork = (sent: Partial<FarmWork>): Partial<FarmWork> =>
  onOwnPlots(
    sent.plantRecords
      ? {
          ...sent,
          dkIds: [...new Set(sent.plantRecords.flatMap(({ dkIds }) => dkIds.split(',')))].join(),
        }
      : sent,
  )

const doneBy = ({ realName }: Person) => ({ createUserStr: realName })

/** Serves a farm's plantings, work, inspections and inputs. */
export const farmRecords: Feature = (platform) => {
  const grown = farmRegister<FarmPlanting>(platform, 'tJyztPlantRecord', {
    rows: plantings,
    time: 'createTime',
    given: () => ({ endFlag: 0 }),
    take: takePlanting,
    show: showPlanting,
    list: { equals: ['endFlag'], contains: ['name'], where: onPlots },
    serves: ['update'],
  })
  // Ends it instead of deleting it.
  platform.delete('/portal/api/app/tJyztPlantRecord/:id', (request) => {
    grown.own(request).endFlag = 1
    return ok()
  })

  farmRegister<FarmWork>(platform, 'tJyztFarming', {
    rows: farmWork,
    given: doneBy,
    take: takeWork,
    show: showWork,
    list: { equals: ['classify'], where: onPlots },
    serves: ['detail', 'update', 'remove'],
  })
  farmRegister<FarmWork>(platform, 'tJyztTraceSourceFarming', {
    rows: traceSteps,
    given: doneBy,
    take: takeWork,
    show: showWork,
  })
  platform.get('/portal/api/app/tJyztTraceSourceFarming/getListByPlantId/:id', (request) => {
    const planting = grown.own(request)
    const list = traceSteps.filter(({ plantRecords }) =>
      plantRecords.some(({ id }) => id === planting.id),
    )
    return ok({ list: list.map(showWork), plantRecords: showPlanting(planting) })
  })

  farmRegister<(typeof inspections)[number]>(platform, 'tJyztSee', {
    rows: inspections,
    take: onOwnPlots,
    show: withNames,
    list: { where: onPlots },
    serves: ['detail', 'update', 'remove'],
  })

  farmRegister<(typeof farmInputs)[number]>(platform, 'tJyztMyProduct', {
    rows: farmInputs,
    take: onOwnPlots,
    show(input) {
      const parent = inputClasses.find(({ id }) => id === input.cpfl)
      const below = parent?.children.find(({ id }) => id === input.pz)
      return {
        ...withNames(input),
        classifyName: below?.name ?? parent?.name ?? '',
        productTypeVo: {
          classifyVo1: parent?.name ?? '',
          classifyVo2: below?.name ?? '',
          classify1: input.cpfl,
          classify2: input.pz,
        },
      }
    },
    list: { equals: ['classifyId'] },
    serves: ['update', 'remove'],
  })
  platform.get('/portal/api/admin/tJyztProductType/getTree', (request) => {
    loggedIn(request)
    const { id } = textsOf(request)
    const below = inputClasses.flatMap(({ children }) => children)
    const withoutMaterials = inputClasses.map((parent) => ({
      ...parent,
      children: parent.children.map((child) => ({ ...child, children: [] })),
    }))
    return ok(id ? (below.find((known) => known.id === id)?.children ?? []) : withoutMaterials)
  })
}
