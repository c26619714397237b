/*
 * Serves census points with their surveys, reviews and signatures. A point goes from unsurveyed to
 * surveyed with status 0, then to 1 when approved or 2 when rejected; a new survey resets it to 0,
 * and an approved point refuses further surveys. The role number from `roleOf` decides what a
 * person may do in each route. Points and signatures are held in memory and changed in place.
 */
import { addResourceRoutes } from '../core/addResourceRoutes'
import { createListData } from '../core/listing'
import { formatTime } from '../core/now'
import type { Person } from '../core/people'
import { type Platform, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { getRegionPath, isWithinRegion, sampleVillage } from '../data/regionsSamples'
import { type CensusPoint, censusPoints, fullNameOf } from '../data/soilCensusSamples'
import { soils } from '../data/soils'

/** Census roles: 0 may survey and approve, 1 may also reject. */
const roles: Partial<Record<NonNullable<Person['role']>, number>> = {
  cropChecker: 0,
  administrator: 1,
}
/**
 * Gives undefined for a person without a role or with one outside the table. Since 0 is a valid
 * role, callers must compare with undefined and not test for truth.
 */
const roleOf = ({ role }: Person) => role && roles[role]

function requireRole(person: Person) {
  const role = roleOf(person)
  if (role === undefined) throw new RequestError('您没有土壤普查权限')
  return role
}

/** Each user's last signature as a data URL, keyed by user id. */
const signatures = new Map<string, string>()

/**
 * Converts the input of both adding and surveying. It marks the point as surveyed and waiting for
 * review whatever the request says, so a survey after a rejection needs a new review.
 */
function toStoredPoint(input: Partial<CensusPoint>): Partial<CensusPoint> {
  const storedPoint = censusPoints.find(({ id }) => id === input.id)
  // The status is read from the stored point, not from the input, which may carry an older one.
  // Without a stored point the check passes.
  if (storedPoint?.reviewStatus === 1) throw new RequestError('该样点已审核通过，不能修改')
  const regionCode = String(input.regionCode ?? '')
  // An unknown or missing code has an empty path and stops here, before a full name is built from
  // it.
  if (!getRegionPath(regionCode).length) throw new RequestError('请选择现行政区')
  return {
    ...input,
    jd: Number(input.jd),
    wd: Number(input.wd),
    regionCode,
    regionName: fullNameOf(regionCode),
    isChecked: 1,
    reviewStatus: 0,
    updateTime: formatTime(),
  }
}

/** Serves the soil census: sample points, surveys and reviews. */
export function addSoilCensusRoutes(platform: Platform) {
  platform.get('/zzhc/api/sanpuCheck/getMyArea', (request) => {
    const role = roleOf(requireUser(request))
    // The path runs from the largest area to the smallest, and the first two levels are skipped.
    // Role 1 gets the county's code, role 0 the town's, and a person without a role an empty text.
    const [, , county, town] = getRegionPath(sampleVillage.code)
    return ok(role === undefined ? '' : (role ? county : town)!.code)
  })

  platform.get('/zzhc/api/sanpuCheck/list', (request) => {
    const person = requireUser(request)
    const role = roleOf(person)
    if (role === undefined) return ok({ code: 206 })
    const listing = {
      exactFilters: ['pointType', 'isChecked', 'reviewStatus'],
      textFilters: ['pointName'],
      customFilters: {
        regionCode: (point: CensusPoint, code: string) => isWithinRegion(point.regionCode, code),
      },
    }
    const pointPage = createListData(
      censusPoints,
      listing,
      readParams(request),
      person,
      (point) => point,
    )
    // `role` and `code` come after the page's fields and so win over equal names; 200 is the
    // counterpart of the 206 above.
    return ok({ ...(pointPage as object), role, code: 200 })
  })

  addResourceRoutes<CensusPoint>(platform, {
    rows: censusPoints,
    // Points have no owner: either census role may edit any of them, and `toStoredPoint` holds
    // back the approved ones.
    canEdit: (person) => roleOf(person) !== undefined,
    canRead: (person) => !!person && roleOf(person) !== undefined,
    convertInput: toStoredPoint,
    detail: { path: '/zzhc/api/sanpuCheck/:id', visibleTo: 'members' },
    add: '/zzhc/api/sanpuCheck',
    update: 'POST /zzhc/api/sanpuCheck/examine',
  })

  platform.post('/zzhc/api/sanpuReview/audit', (request) => {
    const person = requireUser(request)
    const role = requireRole(person)
    // The parameters are read as text, hence the comparison with '2' below and the conversion
    // before the status is stored.
    const { checkId, reviewStatus, reviewOpinion = '', signature } = readParams(request)
    const point = censusPoints.find(({ id }) => id === checkId)
    // Covers both an unknown id and a point that has not been surveyed.
    if (!point?.isChecked) throw new RequestError('该样点尚未调查')
    // A rejection asks for role 1 and a reason but for no particular current status, so it can
    // also reopen an approved point for a survey.
    if (reviewStatus === '2') {
      if (role !== 1) throw new RequestError('您没有驳回权限')
      if (!reviewOpinion.trim()) throw new RequestError('请输入驳回原因')
    } else {
      // Only status 0 can be approved; a rejected point needs another survey first.
      if (point.reviewStatus !== 0) throw new RequestError('该样点已审核')
      if (!signature) throw new RequestError('请先签名')
      signatures.set(person.userId, signature)
    }
    point.reviewStatus = Number(reviewStatus)
    // Replaces the earlier opinion, so an approval sent without one clears the reason of a
    // previous rejection.
    point.sanpuReviewDTO = { reviewOpinion }
    return ok()
  })

  platform.get('/zzhc/api/sanpuSignature', (request) =>
    ok(signatures.get(requireUser(request).userId) ?? ''),
  )
  platform.get('/zzhc/api/sanpuLandType/treeList', () => ok(soils))
}
