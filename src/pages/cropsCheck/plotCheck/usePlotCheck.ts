import { computed, reactive, shallowRef } from 'vue'
import { storeSnapshotFile } from '@/api/client/upload'
import type { CropCheckPlot, PlotCheck, TaskLimits } from '@/api/survey/cropsCheckCalls'
import { useUploads } from '@/components/form/upload/useUploads'
import { storedUrls } from '@/utils/storedUrls'
import { parseHeadings, serializeHeadings } from '../checkRecords/photoHeadings'
import { getRecentPosition, isKnown, type LivePlace } from '../map/useLivePlace'
import { growerRule } from '../plots/growerNameRule'
import type { CheckRights } from './checkRights'

/** Returns the values stored for a plot, in the format of a request. */
const getStoredCheck = (plot: CropCheckPlot) => ({
  type2: plot.type2 ?? '',
  type2_dc: plot.type2_dc ?? '',
  zzdh: plot.zzdh ?? '',
  comments: plot.comments ?? '',
  cbr: plot.cbr ?? '',
  images: storedUrls(plot.images),
  degree: plot.degree ?? '',
  orientation: plot.orientation,
  images_dc: storedUrls(plot.images_dc),
  degree_dc: plot.degree_dc ?? '',
  orientation_dc: plot.orientation_dc ?? '',
  // Before the first check, `jd` and `wd` aren't the position of a checker.
  jd: (plot.type2 && plot.jd) ?? '',
  wd: (plot.type2 && plot.wd) ?? '',
  jd_dc: plot.jd_dc ?? '',
  wd_dc: plot.wd_dc ?? '',
})

/** Returns the texts that the form initially shows; empty ones for several plots. */
const getFindings = (plot?: CropCheckPlot) => ({
  type2: plot?.type2 ?? '',
  type2_dc: plot?.type2_dc ?? '',
  zzdh: plot?.zzdh ?? '',
  comments: plot?.comments ?? '',
})

/** Fields to update on the hosted map after a check. */
const hostedMapFields = [
  ...['dkbm', 'type2', 'images', 'cbr', 'zzdh', 'comments', 'degree', 'orientation'],
  ...['type2_dc', 'images_dc', 'degree_dc', 'orientation_dc'],
]

/** Labels of the findings, for the question before they are replaced. */
const findingLabels = {
  type2: '种植类型',
  type2_dc: '督查种植类型',
  zzdh: '种植大户',
  comments: '备注',
}

/**
 * Draft of a check. It covers one plot or several. For several, the fields are initially empty, and an empty field
 * leaves the values of the plots unchanged.
 */
export function usePlotCheck(
  initialPlots: CropCheckPlot[],
  { isSupervisor }: Pick<CheckRights, 'isSupervisor'>,
) {
  const plots = shallowRef(initialPlots)
  const singlePlot = computed(() => (plots.value.length === 1 ? plots.value[0] : undefined))
  const findings = reactive(getFindings(singlePlot.value))
  // Photos are evidence, so they are uploaded in full resolution.
  const photos = useUploads(storeSnapshotFile, { keepOriginals: true })
  const supervisorsPhotos = useUploads(storeSnapshotFile, { keepOriginals: true })
  photos.load(singlePlot.value?.images, parseHeadings(singlePlot.value?.degree))
  supervisorsPhotos.load(singlePlot.value?.images_dc, parseHeadings(singlePlot.value?.degree_dc))

  /**
   * Replaces the values of a single plot with newer ones. Fields that the user has changed stay.
   */
  function updatePlot(newPlot: CropCheckPlot) {
    const previousFindings = getFindings(singlePlot.value)
    const plot = { ...singlePlot.value, ...newPlot }
    plots.value = [plot]
    const newFindings = getFindings(plot)
    for (const field of Object.keys(newFindings) as (keyof typeof newFindings)[])
      if (findings[field] === previousFindings[field]) findings[field] = newFindings[field]
    photos.update(plot.images, parseHeadings(plot.degree))
    supervisorsPhotos.update(plot.images_dc, parseHeadings(plot.degree_dc))
  }

  /** Returns the stored texts of a field, joined if the plots have different ones. */
  const getStoredText = (field: keyof typeof findings | 'cbr', emptyText = '') =>
    [...new Set(plots.value.map((plot) => plot[field] || emptyText))].filter(Boolean).join('、')

  /** Returns the error for the grower's name. An unchanged stored name may exceed the limit. */
  const getGrowerError = () =>
    findings.zzdh === singlePlot.value?.zzdh || growerRule.validator(findings.zzdh)
      ? undefined
      : growerRule.message

  /** Returns what the user has entered, in the format of a request. */
  function getEnteredValues(): Partial<PlotCheck> {
    const hasPhotos = !!singlePlot.value || photos.tiles.length > 0
    const hasSupervisorPhotos = !!singlePlot.value || supervisorsPhotos.tiles.length > 0
    const supervisorHeadings = serializeHeadings(supervisorsPhotos.tiles)
    return {
      ...Object.fromEntries(
        Object.entries(findings).filter(([, text]) => singlePlot.value || text),
      ),
      ...(hasPhotos && { images: photos.storedUrls, ...serializeHeadings(photos.tiles) }),
      ...(hasSupervisorPhotos && {
        images_dc: supervisorsPhotos.storedUrls,
        degree_dc: supervisorHeadings.degree,
        orientation_dc: supervisorHeadings.orientation,
      }),
    }
  }

  /**
   * Describes the texts that a check of several plots would replace: neither the form nor the map shows them. Photos
   * need no confirmation: the user has just taken new ones.
   */
  function getReplacedFindings() {
    if (singlePlot.value) return []
    const fields = Object.keys(findings) as (keyof typeof findings)[]
    return fields.flatMap((field) => {
      const storedTexts = new Set(plots.value.map((plot) => plot[field]))
      const replacedTexts = [...storedTexts].filter((text) => text && text !== findings[field])
      return findings[field] && replacedTexts.length
        ? `${findingLabels[field]}“${replacedTexts.join('、')}”`
        : []
    })
  }

  /**
   * Returns the request body. For several plots, it contains only what the user has entered, because empty fields could
   * erase the plots' stored values.
   */
  function createPlotCheck(taskId: string, place: LivePlace): PlotCheck {
    const position = getRecentPosition(place)
    const { longitude: jd, latitude: wd } = position
    const hasSupervisorPhotos = isSupervisor && supervisorsPhotos.storedUrls.length > 0
    return {
      taskId,
      dkbms: plots.value.map(({ dkbm }) => dkbm),
      ...(singlePlot.value && getStoredCheck(singlePlot.value)),
      ...getEnteredValues(),
      // While the position is unknown, the previous check's position stays.
      ...(isKnown(position) && { jd, wd, ...(hasSupervisorPhotos && { jd_dc: jd, wd_dc: wd }) }),
    }
  }

  /** Whether all plots have a position from an earlier check. */
  const havePositions = () =>
    plots.value.every((plot) => getStoredCheck(plot)[isSupervisor ? 'jd_dc' : 'jd'] !== '')

  /** Returns the plots with their new check results as JSON, to update the hosted map. */
  function serializePlots(check: PlotCheck) {
    const newPlots = plots.value.map((plot) => ({
      dkbm: plot.dkbm,
      ...getStoredCheck(plot),
      ...check,
    }))
    return JSON.stringify(newPlots, hostedMapFields)
  }

  return {
    plots,
    singlePlot,
    findings,
    photos,
    supervisorsPhotos,
    updatePlot,
    getStoredText,
    getGrowerError,
    getReplacedFindings,
    createPlotCheck,
    havePositions,
    serializePlots,
  }
}

export type PlotCheckDraft = ReturnType<typeof usePlotCheck>

/** Returns the reason why a check can't be sent; undefined if it can. */
export function getCheckError(
  { findings, photos, supervisorsPhotos, getGrowerError }: PlotCheckDraft,
  { isSupervisor }: Pick<CheckRights, 'isSupervisor'>,
  { limitImages = 0 }: TaskLimits,
) {
  if (!isSupervisor && (!findings.type2 || getGrowerError())) return '校验失败'
  if (photos.pendingCount || supervisorsPhotos.pendingCount) return '图片上传未完成！!'
  // Reports failed uploads, so that no photo is left out unnoticed.
  const uploadError = photos.errorText ?? supervisorsPhotos.errorText
  if (uploadError) return uploadError
  const photoCount = (isSupervisor ? supervisorsPhotos : photos).storedUrls.length
  if (photoCount < limitImages)
    return `${isSupervisor ? '督查' : '上传'}图片不能少于${limitImages}张！`
  return undefined
}
