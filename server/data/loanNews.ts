import { storeFile } from '../core/storedFiles'
import { articles } from './articles'
import { createSamplePdf } from './samplePdf'
import { createSamples } from './samples'

const titles = [
  '春耕备耕贷款开通绿色通道，三天内放款',
  '手机上申请惠农贷款，五步讲清楚',
  '土地经营权可以抵押贷款了，哪些地块符合条件',
  '贷款前先看这几点：利率、期限和还款方式',
  '冒充银行客服的电话怎么识别',
  '家庭农场信用评价结果公布，最高可贷五十万元',
  '农业保险和贷款搭着办，遇到灾害少发愁',
  '柑橘种植户老秦：一笔周转贷撑过采收季',
  '提前还款要不要收违约金',
  '合作社贷款需要准备哪些材料，一张清单带你看明白，少跑冤枉路',
  '全县设立农村普惠金融服务站一百二十个',
  '征信报告怎么查，多久查一次合适',
]

const guideFileName = '贷款材料清单.pdf'
storeFile(
  guideFileName,
  createSamplePdf('贷款材料清单', ['身份证', '营业执照或村委会证明', '近一年的经营流水']),
)

const articleHtml = (title: string, picture: string) => `
<p>${title}。县农村普惠金融服务站介绍，今年以来办理的涉农贷款大多在三个工作日内到账。</p>
<p><img src="/images/${picture}" style="width:900px" /></p>
<p>申请时请备好身份证和经营证明，&nbsp;认准官方渠道。任何要求先交“保证金”“解冻费”的，都是诈骗。</p>`

/** Adds the articles of the finance pages, some with attachments, to the other `articles`. */
articles.push(
  ...createSamples('loan news', 27, (sample) => {
    const title = titles[sample.index % titles.length]!
    const picture = `photos/${sample.pick(['paddy', 'village', 'orchard'])}-loan-${sample.index}.jpg`
    // Mixes them with the other articles, because the home tab shows the latest of all.
    const time = sample.day(-3 - sample.index * 3, 'YYYY-MM-DD 09:30:00')
    return {
      id: sample.id,
      bt: title,
      wzlx: '22',
      wzlxText: '惠农资讯',
      fbr: sample.index % 9 === 4 ? '' : '农村普惠金融服务中心',
      createTime: time,
      releasetime: time,
      llcs: sample.index % 8 === 3 ? '' : sample.number(12, 4800),
      nr: articleHtml(title, picture),
      fm: sample.index % 4 === 1 ? '' : picture,
      memo1: sample.index % 2 ? '' : guideFileName,
      memo2: sample.index % 3 ? '' : picture,
      memo3: '',
    }
  }),
)
