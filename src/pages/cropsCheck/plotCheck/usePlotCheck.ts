import { reactive } from 'vue'
import { storeSnapshotFile } from '@/api/client/upload'
import type { CheckPlot, PlotCheck, TaskLimits } from '@/api/survey/cropsCheckCalls'
import { useUploads } from '@/components/form/upload/useUploads'
import { headingsOf, headingTexts } from '../checkRecords/photosOnRecord'
import { type LivePlace, standOf } from '../map/useLivePlace'
import { growerRule } from '../plots/growerNameRule'
import type { CheckRights } from './checkRights'

/** State of a check of one plot, or of several at once. For several, the fields start empty. */
export function usePlotCheck(plots: CheckPlot[], { supervises }: Pick<CheckRights, 'supervises'>) {
  const only = plots.length === 1 ? plots[0] : undefined
  const findings = reactive({
    type2: only?.type2 ?? '',
    type2_dc: only?.type2_dc ?? '',
    zzdh: only?.zzdh ?? '',
    comments: only?.comments ?? '',
  })
  // Photos are evidence, so they are uploaded in full resolution.
  const photos = useUploads(storeSnapshotFile, { untouched: true })
  const supervisorsPhotos = useUploads(storeSnapshotFile, { untouched: true })
  photos.load(only?.images, headingsOf(only?.degree))
  supervisorsPhotos.load(only?.images_dc, headingsOf(only?.degree_dc))

  /** Returns the error for the grower's name. Only a stored name may be too long, not a typed one. */
  const growerFault = () =>
    findings.zzdh === only?.zzdh || growerRule.validator(findings.zzdh)
      ? undefined
      : growerRule.message

  /** Returns all data to send. The server takes only the fields of the user's role. */
  function check(taskId: string, place: LivePlace): PlotCheck {
    const supervised = supervises && supervisorsPhotos.addresses.length > 0
    const { longitude: jd, latitude: wd } = standOf(place)
    const supervisors = headingTexts(supervisorsPhotos.tiles)
    return {
      ...findings,
      taskId,
      dkbms: plots.map(({ dkbm }) => dkbm),
      cbr: only?.cbr ?? '',
      images: photos.addresses,
      ...(only || photos.tiles.length ? headingTexts(photos.tiles) : { degree: '' }),
      jd,
      wd,
      images_dc: supervisorsPhotos.addresses,
      degree_dc: supervisors.degree,
      orientation_dc: supervisors.orientation,
      jd_dc: (supervised ? jd : only?.jd_dc) ?? '',
      wd_dc: (supervised ? wd : only?.wd_dc) ?? '',
    }
  }

  return { findings, photos, supervisorsPhotos, growerFault, check }
}

export type PlotCheckDraft = ReturnType<typeof usePlotCheck>

/** Returns the reason why a check can't be sent. */
export function checkFault(
  { findings, photos, supervisorsPhotos, growerFault }: PlotCheckDraft,
  { supervises }: Pick<CheckRights, 'supervises'>,
  { limitImages = 0 }: TaskLimits,
) {
  if (!supervises && (!findings.type2 || growerFault())) return '校验失败'
  if (photos.pending || supervisorsPhotos.pending) return '图片上传未完成！!'
  // Reports failed uploads, so that no photo is left out unnoticed.
  const failed = photos.problem ?? supervisorsPhotos.problem
  if (failed) return failed
  const taken = (supervises ? supervisorsPhotos : photos).addresses.length
  if (taken < limitImages) return `${supervises ? '督查' : '上传'}图片不能少于${limitImages}张！`
  return undefined
}

/** Returns the checked plots for the hosted map, as JSON. */
export function changedPlots({ dkbms, ...check }: PlotCheck) {
  const { type2, images, cbr, zzdh, comments, degree, orientation } = check
  const { type2_dc, images_dc, degree_dc, orientation_dc } = check
  const checked = { type2, images, cbr, zzdh, comments, degree, orientation }
  const supervised = { type2_dc, images_dc, degree_dc, orientation_dc }
  return JSON.stringify(dkbms.map((dkbm) => ({ dkbm, ...checked, ...supervised })))
}
