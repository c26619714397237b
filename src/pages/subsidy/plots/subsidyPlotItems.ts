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

function toItemIfDrawable(plot: RegisterPlot, allcheck: boolean): PlotItem | undefined {
  const geoJson = readRecord<Geometry>(plot.geoJson)
  const collection = { features: [{ type: 'Feature', geometry: geoJson }] }
  const shape = { Polygon: collection, FeatureCollection: geoJson }[geoJson?.type ?? '']
  // Leaves out shapes such as a MultiPolygon, which the map can't draw.
  if (!shape || !geoJson) return undefined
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
  return { label: `${dkmj}亩`, shape: JSON.stringify(shape), plot: declaredPlot }
}

/** Whether the plot is part of a declaration that wasn't rejected. The flag may be the string "0". */
export const isDeclared = ({ isUseFlag }: Pick<RegisterPlot, 'isUseFlag'>) =>
  !!isUseFlag && isUseFlag !== '0'

/** Converts registered plots for the map. Plots that are in `chosenPlots` stay selected. */
export function toPlotItems(
  plots: RegisterPlot[],
  { chosenPlots = [], allcheck = false }: { chosenPlots?: DeclaredPlot[]; allcheck?: boolean } = {},
) {
  const chosenCodes = new Set(chosenPlots.map(({ dkbm }) => dkbm))
  const items = plots.flatMap((plot) => toItemIfDrawable(plot, allcheck) ?? [])
  return items.map((item) => (chosenCodes.has(item.plot.dkbm) ? setSelected(item, true) : item))
}

/** Colours the plots as the legend below the map says: orange ones can be chosen, blue ones belong to a declaration. */
export const withLegendColours = (items: PlotItem[]) =>
  items.map(({ plot, ...item }) => ({
    ...item,
    plot: isDeclared(plot)
      ? { ...plot, isChecked: false, typeColor: takenPlotFill }
      : { ...plot, typeColor: freePlotFill },
  }))

const setSelected = (item: PlotItem, isChecked: boolean): PlotItem => ({
  ...item,
  plot: { ...item.plot, isChecked },
})

/** Selects or deselects the tapped plot. */
export const togglePlot = (items: PlotItem[], { dkbm, isChecked }: DeclaredPlot) =>
  items.map((item) => (item.plot.dkbm === dkbm ? setSelected(item, !isChecked) : item))

/** Selects or deselects all free plots. Plots that are already declared stay checked. */
export const setAllSelected = (items: PlotItem[], isSelected: boolean) =>
  items.map((item) => setSelected(item, isDeclared(item.plot) || isSelected))

/** Returns the selected free plots, their total area in mu, and whether all free plots are selected. */
export function selectionOf(items: PlotItem[]) {
  const plots = items.map(({ plot }) => plot).filter((plot) => plot.isChecked && !isDeclared(plot))
  const area = plots.reduce((sum, { dkmj }) => sum + Number(dkmj), 0).toFixed(2)
  return {
    plots,
    area,
    areAllSelected: !!items.length && items.every(({ plot }) => plot.isChecked),
  }
}

export const summaryOf = ({
  plots,
  area,
}: Pick<ReturnType<typeof selectionOf>, 'plots' | 'area'>) => `${plots.length}个地块（${area}亩）`
