import { readFileSync } from 'node:fs'
import { resolveProjectPath } from '../core/resolveProjectPath'
import { storeFile } from '../core/storedFiles'
import { biddings } from './biddings'
import { getCertificateNumber, hasCertificate } from './dealCertificates'
import { createSamplePdf } from './samplePdf'
import { projects, type SampleProject } from './trades'

const attachments = [
  '报名申请表.pdf',
  '地块四至图&说明#1.pdf',
  'photos/paddy-notice.jpg',
  '流转合同范本.doc',
  '地块航拍.mp4',
]
const videoPath = resolveProjectPath('server/data/homeVideo/homeVideo.m4v')

/** Converts text to RTF, which word processors open and which is easy to generate. */
const toRtf = (text: string) =>
  Buffer.from(`{\\rtf1 ${[...text].map((character) => `\\u${character.charCodeAt(0)}?`).join('')}}`)

/**
 * Stores the attachments of notices, except the photo, which the mock server draws. One name contains "&" and "#",
 * which must be encoded in a URL.
 */
export function storeAttachments() {
  for (const name of attachments.filter((name) => name.endsWith('.pdf')))
    storeFile(
      name,
      createSamplePdf(name.replace('.pdf', ''), [
        '请如实填写，并在报名截止前上传。',
        '如有疑问，请联系项目联系人。',
      ]),
    )
  storeFile('流转合同范本.doc', toRtf('甲方（转出方）、乙方（受让方）自愿签订本合同。'))
  storeFile('地块航拍.mp4', readFileSync(videoPath))
}

/** Returns the category (`lx`) of a project's first notice: 1 for a bidding, 4 for a procurement, 2 for all others. */
const categoryOf = ({ lzjyfs }: SampleProject) => ({ 1: '1', 5: '4' })[lzjyfs] ?? '2'

const noticeHtml = ({ xmmc, xmid, xzqhText }: SampleProject) => `
<p>受转让方委托，现对“${xmmc}”进行公开交易，有关事项公告如下。</p>
<p><strong>一、项目概况</strong></p>
<p>项目编号：${xmid}；坐落：${xzqhText}。意向受让方可在公告期内到现场查看，由村委会安排专人带看。</p>
<p><strong>二、受让条件</strong></p>
<p>具有完全民事行为能力的自然人，或依法设立的法人、农民专业合作社，同等条件下本集体经济组织成员优先。</p>
<p><strong>三、费用与付款</strong></p>
<table><tr><th>项目</th><th>时间</th></tr><tr><td>保证金</td><td>报名截止前</td></tr>
<tr><td>首年价款</td><td>签订合同后五个工作日内</td></tr></table>
<p><strong>四、违约责任</strong></p>
<p>受让方无正当理由不签订合同的，保证金不予退还。</p>`

const createNotice = (project: SampleProject, index: number, jpid?: string) => ({
  id: `17${project.id.slice(2)}`,
  glid: project.id,
  tdjyqId: project.id,
  jpid,
  xmid: project.xmid,
  xmmc: project.xmmc,
  lzjyfs: String(project.lzjyfs),
  jypzText: 'jypzText' in project ? project.jypzText : '',
  twolxText: 'twolxText' in project ? project.twolxText : '',
  varietyId: 'varietyId' in project ? project.varietyId : '',
  xzqh: project.xzqh,
  xzqhText: project.xzqhText,
  ggmc: `${project.xmmc}公告`,
  gglx: '1',
  lx: categoryOf(project),
  fbzt: '1',
  fbsj: project.fbsj,
  fbr: '岚浦市农村产权交易中心',
  llcs: project.views,
  // Some notices have no picture.
  fmimg: index % 4 ? project.bXmtp.split(',')[0]! : '',
  nr: index % 9 === 5 ? '公告内容待发布。' : noticeHtml(project),
  fileName: attachments.slice(0, index % 4).join(),
})

const jpidOf = (project: SampleProject) =>
  biddings.find((bidding) => bidding.project === project)?.jpid

/** Returns the notice of a deal. It contains the number of the certificate, which users can look up. */
const createDealNotice = (project: SampleProject, index: number) => ({
  ...createNotice(project, index, jpidOf(project)),
  id: `15${project.id.slice(2)}`,
  gglx: '2',
  ggmc: `${project.xmmc}成交公告`,
  // Some traded projects have no page in the app, so `tdjyqId`, the id for the link to it, is empty.
  ...(project.lzjyfs === 3 && { lx: '3', tdjyqId: index % 2 ? project.id : '' }),
  nr: `<p>“${project.xmmc}”已完成交易，现将结果予以公告，公告期五个工作日。</p>
<table><tr><th>项目编号</th><td>${project.xmid}</td></tr><tr><th>坐落</th><td>${project.xzqhText}</td></tr>
<tr><th>交易鉴证书</th><td>第${getCertificateNumber(project)}号</td></tr></table>
<p>对结果有异议的，请在公告期内向交易中心书面提出。</p>`,
  // Biddings have the most attachments.
  fileName: attachments.slice(0, project.lzjyfs === 1 ? undefined : index % 5).join(),
})

/** Each project has a notice, and those already traded have a second one about the deal. */
export const notices = [
  ...projects.map((project, index) => createNotice(project, index, jpidOf(project))),
  ...projects.filter(hasCertificate).map(createDealNotice),
]

export const addNotice = (project: SampleProject, jpid: string) =>
  notices.unshift(createNotice(project, 1, jpid))
