import { markRaw } from 'vue'
import type { DeclaredPlot, RegisterPlot } from '@/api/money/subsidyCalls'
import { readRecord } from '@/app/pageLink'
import { freePlotFill, paper, plotFill, takenPlotFill } from '@/styles/drawnColours'

/** A plot of the register on the map. */
export interface PlotItem {
  /** Its area. */
  label: string
  /** JSON text of a GeoJSON FeatureCollection. */
  shape: string
  plot: DeclaredPlot
}

interface Geometry {
  type?: string
}

function plotItem(plot: RegisterPlot, allcheck: boolean): PlotItem[] {
  const geoJson = readRecord<Geometry>(plot.geoJson)
  const collection = { features: [{ type: 'Feature', geometry: geoJson }] }
  const shape = { Polygon: collection, FeatureCollection: geoJson }[geoJson?.type ?? '']
  // Other land can't be shown, and so not be chosen.
  if (!shape || !geoJson) return []
  const { dkmc, zzlx, dkmj, xzqh, jyztmc, addr, dklx, dkbm, isUseFlag } = plot
  const declared: DeclaredPlot = {
    typeColor: plotFill,
    lineColor: paper,
    dkmc,
    zzlx,
    dkmj,
    xzqh,
    jyztmc,
    addr,
    dklx,
    dkbm,
    isUseFlag,
    isChecked: isDeclared(plot),
    zzmj: '',
    fileList: [],
    fileUrl: '',
    allcheck,
    geoJson: markRaw(geoJson),
  }
  return [{ label: `${dkmj}亩`, shape: JSON.stringify(shape), plot: declared }]
}

/** Part of a declaration already. The server writes the flag as a number or as its text. */
export const isDeclared = ({ isUseFlag }: Pick<RegisterPlot, 'isUseFlag'>) =>
  !!isUseFlag && isUseFlag !== '0'

/** The register's plots for the map; those chosen earlier stay chosen. */
export function plotItems(
  plots: RegisterPlot[],
  { chosen = [], allcheck = false }: { chosen?: DeclaredPlot[]; allcheck?: boolean } = {},
) {
  const codes = new Set(chosen.map(({ dkbm }) => dkbm))
  const items = plots.flatMap((plot) => plotItem(plot, allcheck))
  return items.map((item) => (codes.has(item.plot.dkbm) ? withChoice(item, true) : item))
}

/** As the words under the map name them: orange ones can be chosen, blue ones belong to a declaration. */
export const inNamedColours = (items: PlotItem[]) =>
  items.map(({ plot, ...item }) => ({
    ...item,
    plot: isDeclared(plot)
      ? { ...plot, isChecked: false, typeColor: takenPlotFill }
      : { ...plot, typeColor: freePlotFill },
  }))

const withChoice = (item: PlotItem, isChecked: boolean): PlotItem => ({
  ...item,
  plot: { ...item.plot, isChecked },
})

/** The same plots after a tap on one. */
export const tapped = (items: PlotItem[], { dkbm, isChecked }: DeclaredPlot) =>
  items.map((item) => (item.plot.dkbm === dkbm ? withChoice(item, !isChecked) : item))

/** All that are free, or none of them. */
export const withAll = (items: PlotItem[], all: boolean) =>
  items.map((item) => withChoice(item, isDeclared(item.plot) || all))

export function choiceIn(items: PlotItem[]) {
  const plots = items.map(({ plot }) => plot).filter((plot) => plot.isChecked && !isDeclared(plot))
  const area = plots.reduce((sum, { dkmj }) => sum + Number(dkmj), 0).toFixed(2)
  return { plots, area, all: !!items.length && items.every(({ plot }) => plot.isChecked) }
}

export const summaryOf = ({ plots, area }: Pick<ReturnType<typeof choiceIn>, 'plots' | 'area'>) =>
  `${plots.length}个地块（${area}亩）`
