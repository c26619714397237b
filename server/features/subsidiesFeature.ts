/*
 * Serves subsidy projects, declarations, plots, news and figures from in-memory arrays. A new
 * declaration passes through `toStoredDeclaration`, which checks the project, the form and the
 * plots and works out the amount; the review then pays or rejects it. Whether a declaration is
 * active decides if its plots are taken and if its author may apply again. On output, declarations
 * gain review steps and lose personal details for other users.
 */
import dayjs from 'dayjs'
import { addResourceRoutes } from '../core/addResourceRoutes'
import { formatTime, now } from '../core/now'
import { type Person } from '../core/people'
import { type Feature, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { homeProvinceCode, isWithinRegion } from '../data/regionsSamples'
import { createSamplePdf } from '../data/samplePdf'
import {
  type Declaration,
  declarations,
  type DeclaredPlot,
  formatPlotSummary,
  plotsOfHolder,
  type Project,
  projects,
} from '../data/subsidies'
import { subsidyNews } from '../data/subsidyNews'

/**
 * Takes the person first, so the result can be passed straight to `filter`. Without a person
 * nothing is owned.
 */
const isOwnedBy = (person: Person | undefined) => (declaration: Declaration) =>
  !!person && declaration.createUser === person.userId
/**
 * The `!` relies on each declaration naming an existing project, which `toStoredDeclaration`
 * checks for new ones; removing a project with declarations would break the output.
 */
const projectOf = ({ xmid }: Declaration) => projects.find(({ id }) => id === xmid)!
const rejectedStates = ['2', '5', '8']
const isPaid = ({ spzt }: Declaration) => spzt === '10'
/** Whether a declaration is active, that is, not rejected. The plots of a rejected one may be declared again. */
const isActive = ({ spzt }: Declaration) => !rejectedStates.includes(spzt)

/**
 * Searches the declarations of all users and projects, so a plot in one active declaration is
 * taken everywhere.
 */
const isDeclared = (code: string) =>
  declarations.some((row) => isActive(row) && row.dkList.some((plot) => plot.dkbm === code))

const hasDeclared = (person: Person | undefined, project: Project) =>
  declarations.some((row) => row.xmid === project.id && isOwnedBy(person)(row) && isActive(row))

/**
 * `sqCount` includes rejected declarations, while `applyFlag` is set only by an active one of this
 * person.
 */
const toProjectOutput = (project: Project, person?: Person) => ({
  ...project,
  sqCount: declarations.filter(({ xmid }) => xmid === project.id).length,
  applyFlag: hasDeclared(person, project) ? 1 : 0,
})

const steps = ['提交申报', '村级审核', '镇级审核', '县级审核', '补贴发放']
/** Number of passed steps for each state. In `rejectedStates`, the declaration was rejected in the step after them. */
const passedStepCounts = [1, 2, 1, 2, 3, 2, 3, 4, 3, 4, 5]

/**
 * Turns the state into a timeline. State '5' has 2 passed steps and, being a rejection, 3 reached
 * ones: the first two have both flags, the third has a time and `state` 1 but no `isReject`, and
 * the last two are empty. State '10' passes all five.
 */
function getReviewSteps({ spzt, tjrq, btffsj }: Declaration) {
  // The state serves as an index, so a new state needs its own entry in `passedStepCounts`.
  const passedCount = passedStepCounts[Number(spzt)]!
  const reachedCount = passedCount + (rejectedStates.includes(spzt) ? 1 : 0)
  const getStepTime = (step: number) => {
    // The last step is the payment, whose real time was stored by the review; the other times are
    // computed.
    if (step === steps.length - 1) return btffsj
    // Steps are spaced six days apart from the submission, but never in the future. For a
    // submission on 1 March, the third step falls on 13 March, or shows the current time if that
    // day has not come.
    const stepTime = dayjs(tjrq).add(step * 6, 'day')
    return formatTime(stepTime.isAfter(now()) ? now() : stepTime)
  }
  return steps.map((lcName, step) => ({
    lcName,
    type: step + 1,
    czTime: step < reachedCount ? getStepTime(step) : '',
    state: step < reachedCount ? 1 : null,
    isReject: step < passedCount ? 1 : null,
  }))
}

/**
 * Keeps the first three and last four characters, so 12345678901 becomes 123****8901. Text of
 * fewer than seven characters does not match and is returned as it is.
 */
const maskText = (text: string) => text.replace(/^(.{3}).*(.{4})$/, '$1****$2')

/** Other users see who gets which subsidy, but identity and phone numbers are masked. */
function toDeclarationOutput(declaration: Declaration, person?: Person) {
  const { sfzhm, lxdh, dkList, dkCount, zzArea } = declaration
  // For others the masked numbers and an empty `brclUrl` are spread after the declaration's own
  // fields, so they replace them; the stored row keeps its values.
  const isOwn = isOwnedBy(person)(declaration)
  return {
    ...declaration,
    ...(isOwn ? {} : { sfzhm: maskText(sfzhm), lxdh: maskText(lxdh), brclUrl: '' }),
    xmName: projectOf(declaration).btname,
    dkzzmjText: dkList.length ? formatPlotSummary(Number(dkCount), Number(zzArea)) : '',
    bmxxZtLcVoList: getReviewSteps(declaration),
  }
}

/**
 * Accepts the plots only if each belongs to the holder, lies in the project's region, is free and
 * has a plausible area and enough photos. The first failure ends the check with its message.
 */
function validatePlots(input: Partial<Declaration>, project: Project) {
  const plots = input.dkList ?? []
  // Region and area limits come from the register, so the `dkmj` sent with a plot plays no part.
  const registeredPlots = plotsOfHolder(input.jyztmc ?? '', input.sfzhm ?? '')
  if (!plots.length) throw new RequestError('请选择申报地块')
  for (const { dkbm, zzmj, fileUrl } of plots) {
    const registeredPlot = registeredPlots.find((plot) => plot.dkbm === dkbm)
    if (!registeredPlot || !isWithinRegion(registeredPlot.xzqh, project.xzqh))
      throw new RequestError('地块信息有误')
    if (isDeclared(dkbm)) throw new RequestError(`地块${dkbm}已被申请`)
    // Written as a negated range so that text that is no number fails too: NaN makes both
    // comparisons false. For a plot of 5, an area of 5 passes, while 0 and 5.01 do not.
    if (!(Number(zzmj) > 0 && Number(zzmj) <= registeredPlot.dkmj))
      throw new RequestError('种植面积有误')
    // The photos are one text joined by commas: '/far.jpg,/near.jpg' counts as two.
    if (fileUrl.split(',').length < 2) throw new RequestError('现场照片不足')
  }
  return plots
}

/**
 * The areas may arrive as text, and without the conversion the sum would join them as strings.
 */
const areaOf = (plots: DeclaredPlot[]) => plots.reduce((sum, { zzmj }) => sum + Number(zzmj), 0)

/**
 * Checks run from the project to the form to the plots, and the first failure decides the message.
 */
function toStoredDeclaration(input: Partial<Declaration>, person: Person) {
  const project = projects.find(({ id }) => id === input.xmid)
  // An unknown project has no `sjzt` and is refused here as well, so `project` is defined from
  // here on.
  if (project?.sjzt !== '0') throw new RequestError('此项目不能申报')
  if (hasDeclared(person, project))
    throw new RequestError('您已申请该补贴项目，请前往我的补贴中查看！')
  if (!input.jyztmc || !input.sfzhm || !input.lxdh || !input.xzqh)
    throw new RequestError('请填写完整的申报信息')
  if (!input.brclUrl) throw new RequestError('请签字后再提交')
  // Only projects with `dkglFlag` need plots; for the others the list stays empty and the area is
  // taken from the form.
  const plots = project.dkglFlag ? validatePlots(input, project) : []
  // Rounds to two decimals before the amount is worked out, so both stored values agree: 1.2 and
  // 2.345 at a rate of 100 are computed from the rounded sum, not from the raw one.
  const zzArea = Number((plots.length ? areaOf(plots) : Number(input.zzArea)).toFixed(2))
  // Also catches an area that is no number, since NaN is not greater than 0.
  if (!(zzArea > 0)) throw new RequestError('种植面积有误')
  // Only these fields are taken over from the request; a state or an amount sent along is dropped.
  const { xmid, jyztmc, sfzhm, lxdh, xzqh, bzxx, brclUrl } = input
  return {
    xmid,
    jyztmc,
    sfzhm,
    lxdh,
    xzqh,
    bzxx,
    brclUrl,
    zzArea,
    dkList: plots,
    dkCount: plots.length || input.dkCount,
    btffje: Math.round(zzArea * project.rate),
    btffsj: '',
  }
}

/**
 * Times start with the year, so a prefix is enough: '2024-05-01' belongs to '2024'. If no year is
 * given, each time passes.
 */
const isInYear = (time: string, year = '') => time.startsWith(year)
const sumSubsidies = (rows: Declaration[]) => rows.reduce((total, { btffje }) => total + btffje, 0)

/** Serves planting subsidies: projects, declarations with their review, plot register, news and figures. */
export const addSubsidyRoutes: Feature = (platform) => {
  // Used by both project lists, so they filter alike. The `as const` keeps the names as literal
  // types instead of plain strings.
  const projectListing = {
    textFilters: ['btname' as const],
    exactFilters: ['sjzt' as const],
    customFilters: { xzqh: ({ xzqh }: Project, code: string) => isWithinRegion(xzqh, code) },
  }
  addResourceRoutes<Project>(platform, {
    rows: projects,
    convertOutput: toProjectOutput,
    list: [
      { path: '/zzbt/api/tZzbtBtxm/list', ...projectListing },
      {
        path: '/zzbt/api/tZzbtBtxm/mybtList',
        visibleTo: 'members',
        ...projectListing,
        // Rejected declarations count here, so the user still finds the project after a rejection.
        isListed: ({ id }, person) =>
          declarations.some((row) => row.xmid === id && isOwnedBy(person)(row)),
      },
      { path: '/zzbt/api/tZzbtBtxm', isListed: ({ sjzt }) => sjzt === '0', replyFormat: 'bare' },
    ],
  })

  // The returned object is kept because the PDF route below uses its ownership check.
  const declarationResource = addResourceRoutes<Declaration>(platform, {
    rows: declarations,
    owner: { user: 'createUser' },
    createdAtField: 'tjrq',
    convertInput: toStoredDeclaration,
    review: {
      pending: { spzt: '0' },
      approved: { spzt: '10' },
      rejected: { spzt: '2' },
      // Records the payment time on approval. The last review step and the yearly regional figures
      // read it, so without it a paid declaration would have no payment date.
      onReviewed: (row) => {
        if (isPaid(row)) row.btffsj = formatTime()
      },
    },
    convertOutput: toDeclarationOutput,
    list: [
      {
        path: '/zzbt/api/tZzbtBtxmBmxx/list',
        visibleTo: 'members',
        exactFilters: ['xmid', 'createUser'],
      },
      {
        path: '/zzbt/api/tZzbtBtxmBmxx/bmxxByJyztmcAndSfzhm/list',
        exactFilters: ['jyztmc', 'sfzhm', 'spzt'],
        customFilters: { year: ({ btffsj }, year) => isInYear(btffsj, year) },
        // Nothing is listed unless both the name and the identity number are given.
        isListed: (_, __, { jyztmc, sfzhm }) => !!jyztmc && !!sfzhm,
      },
    ],
    detail: { path: '/zzbt/api/tZzbtBtxmBmxx/:id', visibleTo: 'members' },
    add: '/zzbt/api/tZzbtBtxmBmxx',
  })

  platform.get('/zzbt/api/tZzbtBtxmBmxx/getForm/:id', (request, reply) => {
    // Throws for anyone but the owner, which matters because the lines below use the stored
    // numbers without masking.
    const declaration = declarationResource.requireEditable(request)
    const { id, jyztmc, sfzhm, lxdh, zzArea } = declaration
    const lines = [
      projectOf(declaration).btname,
      `编号：${id}`,
      `主体名称：${jyztmc}`,
      `身份证号码：${sfzhm}`,
      `联系电话：${lxdh}`,
      `种植面积：${zzArea}亩`,
    ]
    return reply.type('application/pdf').send(createSamplePdf('农业种植补贴申报表', lines))
  })

  platform.get('/zzbt/api/dkgl/getDkByYjztmcAndShzdm', (request) => {
    // Called only to refuse guests; the plots depend on the parameters, not on the person.
    requireUser(request)
    const { jyztmc = '', sfzhm = '', xzqh = '' } = readParams(request)
    const plots = plotsOfHolder(jyztmc, sfzhm).filter((plot) => isWithinRegion(plot.xzqh, xzqh))
    // Uses the same test as `validatePlots`, so a plot shown as taken is also refused when
    // declared.
    return ok(plots.map((plot) => ({ ...plot, isUseFlag: isDeclared(plot.dkbm) ? 1 : null })))
  })

  // Years refer to the submission here. With amounts of 100, 200 and 300 in states '2', '4' and
  // '10', one project is approved, one is pending and the sum is 500, as the rejected 100 is left
  // out.
  platform.get('/zzbt/api/tZzbtStatistic/personal', (request) => {
    const ownDeclarations = declarations.filter(isOwnedBy(requireUser(request)))
    const rows = ownDeclarations.filter(({ tjrq }) => isInYear(tjrq, readParams(request).year))
    const activeDeclarations = rows.filter(isActive)
    return ok({
      approvedProjectCount: rows.filter(({ spzt }) => ['9', '10'].includes(spzt)).length,
      pendingProjectCount: activeDeclarations.filter(({ spzt }) => Number(spzt) < 9).length,
      appliedSubsidyAmount: sumSubsidies(activeDeclarations),
    })
  })
  platform.get('/zzbt/api/tZzbtStatistic/region', (request) => {
    const { year, xzqh } = readParams(request)
    const isInRegion = ({ xzqh: code }: Project) => !xzqh || isWithinRegion(code, xzqh)
    // Money is assigned to the year of payment and to the region of the project, not of the
    // holder.
    const paidDeclarations = declarations.filter(
      (row) => isPaid(row) && isInYear(row.btffsj, year) && isInRegion(projectOf(row)),
    )
    // Projects are assigned to a year by `btsbkssj`, so their number can cover other projects than
    // the payments do.
    const publishedProjects = projects.filter(
      (project) => isInRegion(project) && isInYear(project.btsbkssj, year),
    )
    return ok({
      totalSubsidyAmount: sumSubsidies(paidDeclarations),
      approvedHouseholdsCount: new Set(paidDeclarations.map(({ jyztmc }) => jyztmc)).size,
      averageSubsidyPerHousehold: paidDeclarations.length
        ? Math.round(sumSubsidies(paidDeclarations) / paidDeclarations.length)
        : 0,
      totalSubsidyProjects: publishedProjects.length,
      ongoingSubsidyProjects: publishedProjects.filter(({ sjzt }) => sjzt === '0').length,
    })
  })

  addResourceRoutes<(typeof subsidyNews)[number]>(platform, {
    rows: subsidyNews,
    list: {
      path: '/zzbt/api/zzbtCollegeNews/list',
      exactFilters: ['type'],
      textFilters: ['title'],
      // News from the province appears in every region.
      customFilters: {
        code: ({ xzqh }, code) => xzqh === homeProvinceCode || isWithinRegion(xzqh, code),
      },
    },
    detail: '/zzbt/api/zzbtCollegeNews/:id',
  })
}
