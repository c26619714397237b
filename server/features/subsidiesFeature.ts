import dayjs from 'dayjs'
import { now, stamp } from '../core/now'
import { type Person } from '../core/people'
import { type Feature, loggedIn, textsOf } from '../core/platform'
import { ok, Refusal } from '../core/reply'
import { resource } from '../core/resource'
import { isWithinRegion, startProvince } from '../data/regionsSamples'
import { samplePdf } from '../data/samplePdf'
import {
  type Declaration,
  declarations,
  type DeclaredPlot,
  plotsOfHolder,
  type Project,
  projects,
  summaryOf,
} from '../data/subsidies'
import { subsidyNews } from '../data/subsidyNews'

const isOf = (person: Person | undefined) => (declaration: Declaration) =>
  !!person && declaration.createUser === person.userId
const projectOf = ({ xmid }: Declaration) => projects.find(({ id }) => id === xmid)!
const refusedStates = ['2', '5', '8']
const isPaid = ({ spzt }: Declaration) => spzt === '10'
/** Whether a declaration counts: after a refusal, the farmer may declare the plots again. */
const counts = ({ spzt }: Declaration) => !refusedStates.includes(spzt)

const isDeclared = (code: string) =>
  declarations.some((row) => counts(row) && row.dkList.some((plot) => plot.dkbm === code))

const hasDeclared = (person: Person | undefined, project: Project) =>
  declarations.some((row) => row.xmid === project.id && isOf(person)(row) && counts(row))

const shownProject = (project: Project, person?: Person) => ({
  ...project,
  sqCount: declarations.filter(({ xmid }) => xmid === project.id).length,
  applyFlag: hasDeclared(person, project) ? 1 : 0,
})

const steps = ['提交申报', '村级审核', '镇级审核', '县级审核', '补贴发放']
/** Number of completed steps, by state. In `refusedStates`, the next step refused the declaration. */
const passedSteps = [1, 2, 1, 2, 3, 2, 3, 4, 3, 4, 5]

function reviewOf({ spzt, tjrq, btffsj }: Declaration) {
  const passed = passedSteps[Number(spzt)]!
  const reached = passed + (refusedStates.includes(spzt) ? 1 : 0)
  const time = (step: number) => {
    if (step === steps.length - 1) return btffsj
    const at = dayjs(tjrq).add(step * 6, 'day')
    return stamp(at.isAfter(now()) ? now() : at)
  }
  return steps.map((lcName, step) => ({
    lcName,
    type: step + 1,
    czTime: step < reached ? time(step) : '',
    state: step < reached ? 1 : null,
    isReject: step < passed ? 1 : null,
  }))
}

const masked = (text: string) => text.replace(/^(.{3}).*(.{4})$/, '$1****$2')

/** Other users see who gets which subsidy, but identity and phone numbers are masked. */
function shownDeclaration(declaration: Declaration, person?: Person) {
  const { sfzhm, lxdh, dkList, dkCount, zzArea } = declaration
  const mine = isOf(person)(declaration)
  return {
    ...declaration,
    ...(mine ? {} : { sfzhm: masked(sfzhm), lxdh: masked(lxdh), brclUrl: '' }),
    xmName: projectOf(declaration).btname,
    dkzzmjText: dkList.length ? summaryOf(Number(dkCount), Number(zzArea)) : '',
    bmxxZtLcVoList: reviewOf(declaration),
  }
}

function checkPlots(sent: Partial<Declaration>, project: Project) {
  const plots = sent.dkList ?? []
  const register = plotsOfHolder(sent.jyztmc ?? '', sent.sfzhm ?? '')
  if (!plots.length) throw new Refusal('请选择申报地块')
  for (const { dkbm, zzmj, fileUrl } of plots) {
    const known = register.find((plot) => plot.dkbm === dkbm)
    if (!known || !isWithinRegion(known.xzqh, project.xzqh)) throw new Refusal('地块信息有误')
    if (isDeclared(dkbm)) throw new Refusal(`地块${dkbm}已被申请`)
    if (!(Number(zzmj) > 0 && Number(zzmj) <= known.dkmj)) throw new Refusal('种植面积有误')
    if (fileUrl.split(',').length < 2) throw new Refusal('现场照片不足')
  }
  return plots
}

const areaOf = (plots: DeclaredPlot[]) => plots.reduce((sum, { zzmj }) => sum + Number(zzmj), 0)

function taken(sent: Partial<Declaration>, person: Person) {
  const project = projects.find(({ id }) => id === sent.xmid)
  if (project?.sjzt !== '0') throw new Refusal('此项目不能申报')
  if (hasDeclared(person, project)) throw new Refusal('您已申请该补贴项目，请前往我的补贴中查看！')
  if (!sent.jyztmc || !sent.sfzhm || !sent.lxdh || !sent.xzqh)
    throw new Refusal('请填写完整的申报信息')
  if (!sent.brclUrl) throw new Refusal('请签字后再提交')
  const plots = project.dkglFlag ? checkPlots(sent, project) : []
  const zzArea = Number((plots.length ? areaOf(plots) : Number(sent.zzArea)).toFixed(2))
  if (!(zzArea > 0)) throw new Refusal('种植面积有误')
  const { xmid, jyztmc, sfzhm, lxdh, xzqh, bzxx, brclUrl } = sent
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
    dkCount: plots.length || sent.dkCount,
    btffje: Math.round(zzArea * project.rate),
    btffsj: '',
  }
}

const isInYear = (time: string, year = '') => time.startsWith(year)
const sum = (rows: Declaration[]) => rows.reduce((total, { btffje }) => total + btffje, 0)

/** Planting subsidies: projects, declarations with their review, the register of plots, news and figures. */
export const plantingSubsidies: Feature = (platform) => {
  const search = {
    contains: ['btname' as const],
    equals: ['sjzt' as const],
    where: { xzqh: ({ xzqh }: Project, code: string) => isWithinRegion(xzqh, code) },
  }
  resource<Project>(platform, {
    rows: projects,
    show: shownProject,
    list: [
      { path: '/zzbt/api/tZzbtBtxm/list', ...search },
      {
        path: '/zzbt/api/tZzbtBtxm/mybtList',
        seenBy: 'members',
        ...search,
        only: ({ id }, asker) => declarations.some((row) => row.xmid === id && isOf(asker)(row)),
      },
      { path: '/zzbt/api/tZzbtBtxm', only: ({ sjzt }) => sjzt === '0', reply: 'bare' },
    ],
  })

  const declared = resource<Declaration>(platform, {
    rows: declarations,
    owner: { user: 'createUser' },
    time: 'tjrq',
    take: taken,
    review: {
      waiting: { spzt: '0' },
      passed: { spzt: '10' },
      refused: { spzt: '2' },
      then: (row) => {
        if (isPaid(row)) row.btffsj = stamp()
      },
    },
    show: shownDeclaration,
    list: [
      {
        path: '/zzbt/api/tZzbtBtxmBmxx/list',
        seenBy: 'members',
        equals: ['xmid', 'createUser'],
      },
      {
        path: '/zzbt/api/tZzbtBtxmBmxx/bmxxByJyztmcAndSfzhm/list',
        equals: ['jyztmc', 'sfzhm', 'spzt'],
        where: { year: ({ btffsj }, year) => isInYear(btffsj, year) },
        only: (_, __, { jyztmc, sfzhm }) => !!jyztmc && !!sfzhm,
      },
    ],
    detail: { path: '/zzbt/api/tZzbtBtxmBmxx/:id', seenBy: 'members' },
    add: '/zzbt/api/tZzbtBtxmBmxx',
  })

  platform.get('/zzbt/api/tZzbtBtxmBmxx/getForm/:id', (request, reply) => {
    const declaration = declared.own(request)
    const { id, jyztmc, sfzhm, lxdh, zzArea } = declaration
    const lines = [
      projectOf(declaration).btname,
      `编号：${id}`,
      `主体名称：${jyztmc}`,
      `身份证号码：${sfzhm}`,
      `联系电话：${lxdh}`,
      `种植面积：${zzArea}亩`,
    ]
    return reply.type('application/pdf').send(samplePdf('农业种植补贴申报表', lines))
  })

  platform.get('/zzbt/api/dkgl/getDkByYjztmcAndShzdm', (request) => {
    loggedIn(request)
    const { jyztmc = '', sfzhm = '', xzqh = '' } = textsOf(request)
    const plots = plotsOfHolder(jyztmc, sfzhm).filter((plot) => isWithinRegion(plot.xzqh, xzqh))
    return ok(plots.map((plot) => ({ ...plot, isUseFlag: isDeclared(plot.dkbm) ? 1 : null })))
  })

  platform.get('/zzbt/api/tZzbtStatistic/personal', (request) => {
    const mine = declarations.filter(isOf(loggedIn(request)))
    const rows = mine.filter(({ tjrq }) => isInYear(tjrq, textsOf(request).year))
    const alive = rows.filter(counts)
    return ok({
      approvedProjectCount: rows.filter(({ spzt }) => ['9', '10'].includes(spzt)).length,
      pendingProjectCount: alive.filter(({ spzt }) => Number(spzt) < 9).length,
      appliedSubsidyAmount: sum(alive),
    })
  })
  platform.get('/zzbt/api/tZzbtStatistic/region', (request) => {
    const { year, xzqh } = textsOf(request)
    const within = ({ xzqh: code }: Project) => !xzqh || isWithinRegion(code, xzqh)
    const paid = declarations.filter(
      (row) => isPaid(row) && isInYear(row.btffsj, year) && within(projectOf(row)),
    )
    const published = projects.filter(
      (project) => within(project) && isInYear(project.btsbkssj, year),
    )
    return ok({
      totalSubsidyAmount: sum(paid),
      approvedHouseholdsCount: new Set(paid.map(({ jyztmc }) => jyztmc)).size,
      averageSubsidyPerHousehold: paid.length ? Math.round(sum(paid) / paid.length) : 0,
      totalSubsidyProjects: published.length,
      ongoingSubsidyProjects: published.filter(({ sjzt }) => sjzt === '0').length,
    })
  })

  resource<(typeof subsidyNews)[number]>(platform, {
    rows: subsidyNews,
    list: {
      path: '/zzbt/api/zzbtCollegeNews/list',
      equals: ['type'],
      contains: ['title'],
      // News from the province appears in every region.
      where: { code: ({ xzqh }, code) => xzqh === startProvince || isWithinRegion(xzqh, code) },
    },
    detail: '/zzbt/api/zzbtCollegeNews/:id',
  })
}
