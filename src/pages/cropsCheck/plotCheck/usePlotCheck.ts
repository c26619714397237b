import { reactive } from 'vue'
import { storeSnapshotFile } from '@/api/client/upload'
import type { CropCheckPlot, PlotCheck, TaskLimits } from '@/api/survey/cropsCheckCalls'
import { useUploads } from '@/components/form/upload/useUploads'
import { parseHeadings, serializeHeadings } from '../checkRecords/photoHeadings'
import { getRecentPosition, type LivePlace } from '../map/useLivePlace'
import { growerRule } from '../plots/growerNameRule'
import type { CheckRights } from './checkRights'

/** Draft of a check. It covers one plot or several; for several, the fields are initially empty. */
export function usePlotCheck(
  plots: CropCheckPlot[],
  { isSupervisor }: Pick<CheckRights, 'isSupervisor'>,
) {
  const singlePlot = plots.length === 1 ? plots[0] : undefined
  const findings = reactive({
    type2: singlePlot?.type2 ?? '',
    type2_dc: singlePlot?.type2_dc ?? '',
    zzdh: singlePlot?.zzdh ?? '',
    comments: singlePlot?.comments ?? '',
  })
  // Photos are evidence, so they are uploaded in full resolution.
  const photos = useUploads(storeSnapshotFile, { keepOriginals: true })
  const supervisorsPhotos = useUploads(storeSnapshotFile, { keepOriginals: true })
  photos.load(singlePlot?.images, parseHeadings(singlePlot?.degree))
  supervisorsPhotos.load(singlePlot?.images_dc, parseHeadings(singlePlot?.degree_dc))

  /** Returns the error for the grower's name. An unchanged stored name may exceed the limit. */
  const getGrowerError = () =>
    findings.zzdh === singlePlot?.zzdh || growerRule.validator(findings.zzdh)
      ? undefined
      : growerRule.message

  /** Returns the request body. The server uses only the fields of the user's role. */
  function createPlotCheck(taskId: string, place: LivePlace): PlotCheck {
    const hasSupervisorPhotos = isSupervisor && supervisorsPhotos.storedUrls.length > 0
    const { longitude, latitude } = getRecentPosition(place)
    const supervisorHeadings = serializeHeadings(supervisorsPhotos.tiles)
    return {
      ...findings,
      taskId,
      dkbms: plots.map(({ dkbm }) => dkbm),
      cbr: singlePlot?.cbr ?? '',
      images: photos.storedUrls,
      ...(singlePlot || photos.tiles.length ? serializeHeadings(photos.tiles) : { degree: '' }),
      jd: longitude,
      wd: latitude,
      images_dc: supervisorsPhotos.storedUrls,
      degree_dc: supervisorHeadings.degree,
      orientation_dc: supervisorHeadings.orientation,
      jd_dc: (hasSupervisorPhotos ? longitude : singlePlot?.jd_dc) ?? '',
      wd_dc: (hasSupervisorPhotos ? latitude : singlePlot?.wd_dc) ?? '',
    }
  }

  return { findings, photos, supervisorsPhotos, getGrowerError, createPlotCheck }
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

/** Returns the plots with their new check results as JSON, to update the hosted map. */
export function serializePlots({ dkbms, ...check }: PlotCheck) {
  const { type2, images, cbr, zzdh, comments, degree, orientation } = check
  const { type2_dc, images_dc, degree_dc, orientation_dc } = check
  const checkerFields = { type2, images, cbr, zzdh, comments, degree, orientation }
  const supervisorFields = { type2_dc, images_dc, degree_dc, orientation_dc }
  return JSON.stringify(dkbms.map((dkbm) => ({ dkbm, ...checkerFields, ...supervisorFields })))
}
