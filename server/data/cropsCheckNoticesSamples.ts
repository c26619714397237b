import { people } from '../core/people'
import { getDictionary } from './dictionaries'
import { createSamples } from './samples'

const titles = [
  '关于开展2026年早稻种植面积核查的通知',
  '核查照片拍摄要求（第二版）',
  '各村核查进度通报',
  '雨天下田核查安全提示',
  '关于公布争议地块复核结果的公告',
  '核查系统夜间维护公告',
  '关于进一步做好高标准农田范围内撂荒地排查、登记和复耕工作并按时上报结果的补充通知',
]

const content = `<p>各村核查员：</p>
<p>请按任务中的行政区逐块核对种植情况，到达地块后再拍照，照片应看得清作物和地界。</p>
<table><tr><th>阶段</th><th>时间</th></tr><tr><td>现场核查</td><td>4月1日至4月20日</td></tr><tr><td>数据提审</td><td>4月25日前</td></tr></table>
<p><img src="/images/photos/paddy-notice.jpg" width="1200" height="600"></p>
<p>提交审核后数据会被锁定，请先确认无误。</p>`

export const notices = createSamples('cropsCheckNotice', 23, (sample) => ({
  id: sample.id,
  title: titles[sample.index % titles.length]!,
  source: sample.pick(['漪邑县农业农村局', '楸渡乡人民政府', '县种植核查工作专班']),
  createTime: sample.time(),
  content,
}))

const kinds = getDictionary('种植核查-问题类型')
const reports = [
  '三组水渠东边的两块田写成了同一个承包人，实际是两户。',
  '地图上的地块和现场对不上，往北偏了十几米。',
  '',
  '面积少了大约半亩，田埂外面那一条也是我家的，去年丈量的时候村里和邻居都在场，有当时的照片和签字，请派人重新量一下。',
]

export const complaints = createSamples('cropsCheckComplaint', 46, (sample) => {
  const kind = sample.pick(kinds)
  return {
    id: sample.id,
    userId: people[sample.index % 2 ? 6 : 2]!.userId,
    classify: kind.dictCode,
    classifyName: kind.label,
    classifyStr: kind.label as string | undefined,
    report: reports[Math.floor(sample.index / 2) % reports.length]!,
    pictures: sample.photos('photos/paddy', 2).join(),
    phone: '',
    jd: sample.spot.jd,
    wd: sample.spot.wd,
    address: sample.address,
    createTime: sample.time(),
  }
})

interface LocationPhotos {
  id: string
  userId: string
  taskId: string
  /** URLs of the photos, their headings in degrees and their compass directions, each joined by ",". */
  picture: string
  degree: string
  orientation: string
  notes: string
  jd: string
  wd: string
  createTime: string
}

export const locationPhotos: LocationPhotos[] = []
