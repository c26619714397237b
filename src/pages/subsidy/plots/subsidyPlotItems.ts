import { markRaw } from 'vue'
import type { DeclaredPlot, RegisterPlot } from '@/api/money/subsidyCalls'
import { readRecord } from '@/app/pageLink'
import { freePlotFill, plotFill, pureWhite, takenPlotFill } from '@/styles/drawnColours'

/** A registered plot on the map. */
export interface PlotItem {
  /** Area of the plot, such as "3.5亩". */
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
  // Plots with other GeoJSON types can't be drawn, so they're left out.
  if (!shape || !geoJson) return []
  const { dkmc, zzlx, dkmj, xzqh, jyztmc, addr, dklx, dkbm, isUseFlag } = plot
  const declaredPlot: DeclaredPlot = {
    typeColor: plotFill,
    lineColor: pureWhite,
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
  return [{ label: `${dkmj}亩`, shape: JSON.stringify(shape), plot: declaredPlot }]
}

/** Whether the plot is part of a declaration already. The server sends the flag as a number or as a string. */
export const isDeclared = ({ isUseFlag }: Pick<RegisterPlot, 'isUseFlag'>) =>
  !!isUseFlag && isUseFlag !== '0'

/** Returns the registered plots for the map. Those in `chosen` stay selected. */
export function plotItems(
  plots: RegisterPlot[],
  { chosen = [], allcheck = false }: { chosen?: DeclaredPlot[]; allcheck?: boolean } = {},
) {
  const codes = new Set(chosen.map(({ dkbm }) => dkbm))
  const items = plots.flatMap((plot) => plotItem(plot, allcheck))
  return items.map((item) => (codes.has(item.plot.dkbm) ? withChoice(item, true) : item))
}

/** Colours the plots as the legend below the map says: orange ones can be chosen, blue ones belong to a declaration. */
export const withLegendColours = (items: PlotItem[]) =>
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

/** Selects or deselects the tapped plot. */
export const togglePlot = (items: PlotItem[], { dkbm, isChecked }: DeclaredPlot) =>
  items.map((item) => (item.plot.dkbm === dkbm ? withChoice(item, !isChecked) : item))

/** Selects all free plots, or none. */
export const setAllSelected = (items: PlotItem[], all: boolean) =>
  items.map((item) => withChoice(item, isDeclared(item.plot) || all))

export function selectionOf(items: PlotItem[]) {
  const plots = items.map(({ plot }) => plot).filter((plot) => plot.isChecked && !isDeclared(plot))
  const area = plots.reduce((sum, { dkmj }) => sum + Number(dkmj), 0).toFixed(2)
  return { plots, area, all: !!items.length && items.every(({ plot }) => plot.isChecked) }
}

export const summaryOf = ({
  plots,
  area,
}: Pick<ReturnType<typeof selectionOf>, 'plots' | 'area'>) => `${plots.length}个地块（${area}亩）`
