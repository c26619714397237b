import dayjs from 'dayjs'
import { biddings } from './biddings'
import { projects, type SampleProject } from './trades'
import { getProjectDetails } from './tradesFacts'

/** Whether a project was traded: each deal has a certificate. */
export function hasCertificate(project: SampleProject) {
  if (project.lzjyfs === 1)
    return biddings.some((bidding) => bidding.project === project && bidding.state === '已成交')
  // A third of the procurements is completed.
  if (!('xzzt' in project)) return Number(project.id.slice(-3)) % 3 === 0
  return [2, 6].includes(Number(project.xzzt))
}

export const getCertificateNumber = ({ id }: SampleProject) => `4301${id.slice(-8)}`

/** Returns the certificate of a deal by its number. Null if there is none. */
export function findDealCertificate(number: string) {
  const project = projects.find(
    (candidate) => getCertificateNumber(candidate) === number && hasCertificate(candidate),
  )
  if (!project) return null
  const { publisher, socialUniformCode, xxdz } = getProjectDetails(project)
  // The contract was signed nine days before the notice of the deal was published.
  const signingDate = dayjs(project.fbsj).subtract(9, 'day')
  const formatDay = (time: dayjs.Dayjs) => time.format('YYYY年M月D日')
  return {
    id: number,
    superviseDepart: '岚浦市农业农村局',
    operationUnit: '岚浦市农村产权交易中心',
    xzqhText: project.xian,
    rq: signingDate.add(3, 'day').format('YYYY-MM-DD HH:mm:ss'),
    zrfqc: publisher,
    zrfsbm: socialUniformCode,
    zrfdz: project.xzqhText,
    srfqc: '青禾溪谷种植专业合作社',
    srfsbm: '91430108MA12345678',
    srfdz: '漪邑县楸渡乡枫坪村',
    xmmc: project.xmmc,
    xmdz: xxdz,
    szd: '村道',
    szn: '灌溉渠',
    szx: '林地',
    szb: '山脚水沟',
    zmj: 'zmj' in project ? `${project.zmj}${project.zmjUnitText}` : '',
    cjje: 'gpdj' in project ? project.gpdj : '',
    dkzs: 1 + (Number(project.id.slice(-2)) % 7),
    nhzs: 3 + (Number(project.id.slice(-2)) % 40),
    jyfs: 'jyfsText' in project ? project.jyfsText : '公开招标',
    htbh: `HT${project.xmid}`,
    htqsrq: formatDay(signingDate),
    htqzrq: `${formatDay(signingDate)}至${formatDay(signingDate.add(5, 'year'))}`,
    bz: '受让方应按合同约定用途使用，不得擅自改变土地用途。',
  }
}
