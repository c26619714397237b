import { reactive } from 'vue'
import { storeSnapshotFile } from '@/api/client/upload'
import type { CheckPlot, PlotCheck, TaskLimits } from '@/api/survey/cropsCheckCalls'
import { useUploads } from '@/components/form/upload/useUploads'
import { parseHeadings, serializeHeadings } from '../checkRecords/photosOnRecord'
import { getRecentPosition, type LivePlace } from '../map/useLivePlace'
import { growerRule } from '../plots/growerNameRule'
import type { CheckRights } from './checkRights'

/** State of a check of one plot, or of several at once. For several, the fields start empty. */
export function usePlotCheck(plots: CheckPlot[], { supervises }: Pick<CheckRights, 'supervises'>) {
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
  const growerFault = () =>
    findings.zzdh === singlePlot?.zzdh || growerRule.validator(findings.zzdh)
      ? undefined
      : growerRule.message

  /** Returns the request body. The server uses only the fields of the user's role. */
  function check(taskId: string, place: LivePlace): PlotCheck {
    const hasSupervisorPhotos = supervises && supervisorsPhotos.addresses.length > 0
    const { longitude, latitude } = getRecentPosition(place)
    const supervisorHeadings = serializeHeadings(supervisorsPhotos.tiles)
    return {
      ...findings,
      taskId,
      dkbms: plots.map(({ dkbm }) => dkbm),
      cbr: singlePlot?.cbr ?? '',
      images: photos.addresses,
      ...(singlePlot || photos.tiles.length ? serializeHeadings(photos.tiles) : { degree: '' }),
      jd: longitude,
      wd: latitude,
      images_dc: supervisorsPhotos.addresses,
      degree_dc: supervisorHeadings.degree,
      orientation_dc: supervisorHeadings.orientation,
      jd_dc: (hasSupervisorPhotos ? longitude : singlePlot?.jd_dc) ?? '',
      wd_dc: (hasSupervisorPhotos ? latitude : singlePlot?.wd_dc) ?? '',
    }
  }

  return { findings, photos, supervisorsPhotos, growerFault, check }
}

export type PlotCheckDraft = ReturnType<typeof usePlotCheck>

/** Returns the reason why a check can't be sent. */
export function getCheckError(
  { findings, photos, supervisorsPhotos, growerFault }: PlotCheckDraft,
  { supervises }: Pick<CheckRights, 'supervises'>,
  { limitImages = 0 }: TaskLimits,
) {
  if (!supervises && (!findings.type2 || growerFault())) return '校验失败'
  if (photos.pendingCount || supervisorsPhotos.pendingCount) return '图片上传未完成！!'
  // Reports failed uploads, so that no photo is left out unnoticed.
  const uploadError = photos.errorText ?? supervisorsPhotos.errorText
  if (uploadError) return uploadError
  const photoCount = (supervises ? supervisorsPhotos : photos).addresses.length
  if (photoCount < limitImages)
    return `${supervises ? '督查' : '上传'}图片不能少于${limitImages}张！`
  return undefined
}

/** Returns the checked plots for the hosted map, as JSON. */
export function serializePlots({ dkbms, ...check }: PlotCheck) {
  const { type2, images, cbr, zzdh, comments, degree, orientation } = check
  const { type2_dc, images_dc, degree_dc, orientation_dc } = check
  const checked = { type2, images, cbr, zzdh, comments, degree, orientation }
  const supervised = { type2_dc, images_dc, degree_dc, orientation_dc }
  return JSON.stringify(dkbms.map((dkbm) => ({ dkbm, ...checked, ...supervised })))
}
